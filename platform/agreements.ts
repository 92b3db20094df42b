/*
 * Serves the two legal texts of each app as plain web pages. A route holds only a closure, so the
 * text is read from disk and filled in on each request.
 */
import { readFileSync } from 'node:fs'
import { page, type Routes } from './service'

const appNames = { bxl: 'Bexolin业务端', vdn: 'Vordana管理端', tqm: 'Tamoril业务端' }

const textOf = (document: string) => readFileSync(new URL(`../src/agreements/${document}.txt`, import.meta.url), 'utf8')

/**
 * The pre-line style keeps the line breaks of the text file, which HTML would otherwise fold into
 * spaces.
 */
const show = (document: string, appName: string) => () =>
  page(`<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<style>body{margin:16px;font:15px/1.7 sans-serif;color:#1b2430;white-space:pre-line}</style>
${textOf(document).replaceAll('{app}', appName)}`)

/** The agreement host: a user agreement and a privacy policy for each edition. */
export const agreements: Routes = Object.fromEntries(
  Object.entries(appNames).flatMap(([code, appName]) => [
    [`GET /${code}ywdUserAgreement`, show('userAgreement', appName)],
    [`GET /ys/${code}-ywdys`, show('privacyPolicy', appName)],
  ]),
)

/*
 * Serves the agreement texts as small HTML pages. The routes are built once, two for each entry of
 * `editions`, with the edition's code in the path and its app name in the text.
 */
import { editions } from '../../src/core/edition'
import privacyPolicy from '../../src/agreements/privacyPolicy.txt?raw'
import userAgreement from '../../src/agreements/userAgreement.txt?raw'
import { page, type Routes } from '../service'

/**
 * The outer call fixes text and name; the inner one is the handler.
 */
const show = (text: string, appName: string) => () =>
  page(`<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<style>body{margin:16px;font:15px/1.7 sans-serif;color:#1b2430;white-space:pre-line}</style>
${text.replaceAll('{app}', appName)}`)

/** The agreement host: a user agreement and a privacy policy for each edition. */
export const routes: Routes = Object.fromEntries(
  Object.entries(editions).flatMap(([code, { appName }]) => [
    [`GET /${code}ywdUserAgreement`, show(userAgreement, appName)],
    [`GET /ys/${code}-ywdys`, show(privacyPolicy, appName)],
  ]),
)

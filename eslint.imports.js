import { dirname, relative, resolve, sep } from 'node:path'

/** From the top down: a file imports from its own folder and from the layers below it. */
const layers = [['showcase'], ['main', 'framework', 'windows'], ['features'], ['kit'], ['core'], ['shell']]
const levelOf = folder => layers.findIndex(layer => layer.includes(folder))

/** What the app and the platform must agree on. Beyond it the stand-in knows nothing of the app, or both could be wrong alike. */
const sharedWithPlatform = /^src\/(core\/(requests\/bodies|edition|session\/roles)$|agreements\/)/

/** File → the project's own files that it imports, and whether they must be there before it runs. Filled while linting. */
const imports = new Map()

export default {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      up: 'Imports go down only (main, framework → features → kit → core → shell): {{from}} may not use {{to}}.',
      platform: 'The platform stand-in and the app share only bodies, editions and roles.',
      circle: 'A circle of imports: {{circle}}. What both sides need belongs in the more basic one.',
    },
  },

  create(context) {
    const file = nameOf(context.filename)
    imports.set(file, new Map())
    return { ImportDeclaration: check, ImportExpression: check, ExportNamedDeclaration: check, ExportAllDeclaration: check }

    function check({ type, source, importKind, exportKind }) {
      if (typeof source?.value !== 'string' || !/^(@\/|\.)/.test(source.value)) return
      const target = nameOf(resolve(dirname(context.filename), source.value.replace(/^@/, resolve('src'))))
      const atOnce = type !== 'ImportExpression' && importKind !== 'type' && exportKind !== 'type'
      imports.get(file).set(target, atOnce || imports.get(file).get(target))

      const report = (messageId, data) => context.report({ node: source, messageId, data })
      const [[side, from], [otherSide, to]] = [file.split('/'), target.split('/')]
      if (side !== otherSide) return side === 'platform' && sharedWithPlatform.test(target) ? undefined : report('platform')
      if (side === 'src' && from !== to && levelOf(from) >= levelOf(to)) report('up', { from, to })

      const circle = (atOnce && way(target, file, importsOfFile)) || wayBetweenFeatures(featureOf(target), featureOf(file))
      if (circle) report('circle', { circle: [circle.at(-1), ...circle].join(' → ') })
    }
  },
}

/** The file as the project's root sees it, without the ending that imports leave out. */
const nameOf = path => relative('.', path).split(sep).join('/').replace(/\.ts$/, '')
const featureOf = file => /^src\/features\/[^/]+(?=\/)/.exec(file)?.[0]

const importsOfFile = file => [...(imports.get(file) ?? [])].filter(([, atOnce]) => atOnce).map(([target]) => target)
const importsOfFeature = feature =>
  [...imports].filter(([file]) => featureOf(file) === feature).flatMap(([, targets]) => [...targets.keys()].map(featureOf).filter(Boolean))

const wayBetweenFeatures = (from, to) => (from && to && from !== to ? way(from, to, importsOfFeature) : undefined)

/** The shortest way from one to another along their imports. */
function way(from, to, importsOf) {
  const ways = [[from]]
  const seen = new Set([from])
  for (const way of ways) {
    if (way.at(-1) === to) return way
    for (const next of importsOf(way.at(-1))) {
      if (!seen.has(next)) ways.push([...way, next])
      seen.add(next)
    }
  }
  return undefined
}

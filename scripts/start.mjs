/*
 * Starts the development server and prints its address with the demo accounts.
 */
import { ready } from './ready.mjs'

ready()
/**
 * Imported only now, since a static import would be resolved before `ready` could install Vite.
 */
const { createServer } = await import('vite')

const port = Number(process.env.PORT || 5173)
/**
 * With `strictPort` a taken port fails instead of moving on, which leads to the advice below.
 */
const server = await createServer({ server: { port, strictPort: true } })
try {
  await server.listen()
} catch (error) {
  console.error(`${error.message}. Choose another port: PORT=${port + 1} npm start`)
  process.exit(1)
}

/** The first of the staff: one of each role. Their colleagues can log in too. */
const DEMO_ACCOUNTS = 11
const line = ({ phone, postName, name, hasChangedPassword, isLeaving }) =>
  `  ${phone}  ${postName} ${name}${hasChangedPassword ? '' : ' (still has the initial password)'}${isLeaving ? ' (is leaving)' : ''}`
const { salesmen, DEMO_PASSWORD, DEMO_SMS_CODE } = await server.ssrLoadModule('/../platform/stores/salesmen.ts')
console.log(`
The app runs at http://localhost:${port} (Ctrl-C ends it)

Demo accounts, password ${DEMO_PASSWORD}, SMS code ${DEMO_SMS_CODE}:
${salesmen.current.slice(0, DEMO_ACCOUNTS).map(line).join('\n')}
`)

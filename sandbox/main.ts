import { knownMobile } from './accounts.ts'
import { serveSandbox } from './serve.ts'

const port = Number(process.env.PORT) || 4173
/** Without the built app, the backend serves only itself. */
const appFolder = process.argv[2]

try {
  const onCode = (receiver: string, code: string) => console.log(`The code for ${receiver} is ${code}`)
  const { address } = await serveSandbox({ port, appFolder, onCode })
  console.log(`${appFolder ? 'Tavik' : 'The local backend'} runs at ${address}`)
  console.log(`Any mobile number signs in, and its code appears here. 0${knownMobile} has some history already.`)
} catch (error) {
  const isTaken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE'
  console.error(isTaken ? `Port ${port} is taken. Choose another one: PORT=5000 npm start` : error)
  process.exitCode = 1
}

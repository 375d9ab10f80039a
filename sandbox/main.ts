import { knownMobile } from './accounts.ts'
import { serveSandbox } from './serve.ts'

const port = Number(process.env.PORT || 4173)
/** Without the built app, the backend serves only itself. */
const appFolder = process.argv[2]

let isOpen = false
/** Codes that are only sent once more, after an edit, are of no interest. */
const onCode = (receiver: string, code: string) => {
  if (isOpen) console.log(`The code for ${receiver} is ${code}`)
}

try {
  const { address } = await serveSandbox({ port, appFolder, journalFile: process.env.SANDBOX_JOURNAL, onCode })
  isOpen = true
  console.log(`${appFolder ? 'Tavik' : 'The local backend, without the app,'} runs at ${address}`)
  console.log(`Any mobile number signs in, and its code appears here. 0${knownMobile} has some history already.`)
  console.log('A friend shares a word box: open /api/friends-box in the app')
} catch (error) {
  const isTaken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE'
  const start = appFolder ? 'npm start' : 'npm run dev'
  console.error(isTaken ? `Port ${port} is taken. Choose another one: PORT=5000 ${start}` : error)
  process.exitCode = 1
}

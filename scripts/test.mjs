import { chromium, install, runTool } from './tools.mjs'

install()
process.env.CHROMIUM = chromium()

const asked = process.argv.slice(2)
if (asked[0] === '--long') {
  asked.shift()
  process.env.TAVIK_LONG_TESTS = 'true'
}
const check = () => {
  runTool('biome', 'ci')
  runTool('tsc', '--project', '.')
}

// Whoever asks for one test wants to see that first.
if (asked.length === 0) check()
runTool('vitest', 'run', ...asked)
if (asked.length > 0) check()

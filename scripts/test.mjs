import { build, chromium, install, runTool } from './tools.mjs'

install()
process.env.CHROMIUM = chromium()
runTool('biome', 'ci')
runTool('tsc', '--project', '.')
build()
runTool('vitest', 'run', ...process.argv.slice(2))

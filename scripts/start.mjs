import { appFolder, build, install, runTool } from './tools.mjs'

install()
build()
runTool('tsx', 'sandbox/main.ts', appFolder)

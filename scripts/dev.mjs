import { install, startTool } from './tools.mjs'

install()
startTool('tsx', 'watch', '--clear-screen=false', 'sandbox/main.ts')
startTool('vite', 'material_app')

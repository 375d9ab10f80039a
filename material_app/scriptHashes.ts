import { createHash } from 'node:crypto'
import type { Plugin } from 'vite'

/** Lists the scripts that stand in the document itself, as a content-security-policy must name them. */
export function scriptHashes(): Plugin {
  return {
    name: 'script-hashes',
    apply: 'build',
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const page = bundle['index.html']
        if (page?.type !== 'asset') return
        const scripts = String(page.source).matchAll(/<script(?![^>]*\ssrc=)[^>]*>(.*?)<\/script>/gs)
        const hashes = Array.from(scripts, ([, script = '']) => createHash('sha256').update(script).digest('base64'))
        const source = hashes.map(hash => `'sha256-${hash}'`).join(' ')
        this.emitFile({ type: 'asset', fileName: 'script-src.txt', source })
      },
    },
  }
}

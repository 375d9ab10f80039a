import type { Plugin } from 'vite'

/** What the first screen needs beside the start, by the names of the files: texts, and the pages that come first. */
const names = ['fa', 'en', 'language', 'home']

/** Tells `index.html` which files these are, so that it can ask for them before the app itself has started. */
export function firstFiles(): Plugin {
  return {
    name: 'first-files',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler: (html, { bundle = {}, chunk: start }) => {
        const comeAnyway = new Set([start?.fileName, ...(start?.imports ?? [])])
        const collect = (path: string, files: Set<string>) => {
          const file = bundle[path]
          if (file?.type !== 'chunk' || comeAnyway.has(path) || files.has(path)) return
          for (const each of [path, ...(file.viteMetadata?.importedCss ?? [])]) files.add(each)
          for (const each of file.imports) collect(each, files)
        }
        const filesOf = (name: string) => {
          const files = new Set<string>()
          for (const file of Object.values(bundle)) if (file.name === name) collect(file.fileName, files)
          return [...files].map(path => `/${path}`)
        }
        const files = Object.fromEntries(names.map(name => [name, filesOf(name)]))
        return html.replace("'%first files%'", JSON.stringify(files))
      },
    },
  }
}

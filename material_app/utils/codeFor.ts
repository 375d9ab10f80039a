import { pageStack } from '../router/navigation.ts'

const awaited = new Set<string>()

/** Nothing shows until the code is there, and people press again: on each page the first press counts. */
export async function codeFor<Code>(
  feature: string,
  load: () => Promise<Code>,
  pageId = pageStack().top.id,
): Promise<Code | undefined> {
  const press = `${feature} ${pageId}`
  if (awaited.has(press)) return undefined
  awaited.add(press)
  try {
    return await load()
  } finally {
    awaited.delete(press)
  }
}

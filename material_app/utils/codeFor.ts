import { awaitFile, longWait, tellOfLateFile } from 'shared/utils/lateFiles.ts'
import { pageStack } from '../router/navigation.ts'

/** What was pressed, and when. */
const awaited = new Map<string, number>()

/** Nothing shows until the code is there, and people press again: on each page the first press counts. */
export async function codeFor<Code>(
  feature: string,
  load: () => Promise<Code>,
  pageId = pageStack().top.id,
): Promise<Code | undefined> {
  const press = `${feature} ${pageId}`
  const since = awaited.get(press)
  if (since !== undefined) {
    if (performance.now() - since > longWait) tellOfLateFile()
    return undefined
  }
  awaited.set(press, performance.now())
  try {
    return await awaitFile(load(), () => pageStack().top.id === pageId)
  } finally {
    awaited.delete(press)
  }
}

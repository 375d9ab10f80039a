import type { TextKey } from '../../utils/texts.ts'
import { PlainPage } from '../../views/pages/Plain/PlainPage.tsx'
import { type Location, type PageRoute, page } from '../PageRoute.ts'

interface PlainRoute<Args> {
  readonly title: TextKey
  readonly args?: (location: Location) => Args
  readonly redirect?: PageRoute['redirect']
  readonly children?: () => readonly PageRoute[]
}

/** A route whose feature is still to come: it reads its arguments already and shows its title. */
export const plain = <Args>(path: string, { title, args, redirect, children }: PlainRoute<Args>): PageRoute =>
  page({
    path,
    title,
    redirect,
    children,
    args: location => ({ title, args: args?.(location) }),
    page: PlainPage,
    isPlain: true,
  })

import { pageStack } from 'material_app/router/navigation.ts'
import type { ReactNode } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { SheetController } from './SheetController.ts'

export type OverlayKind = 'sheet' | 'dialog'

export interface Overlay {
  readonly id: string
  readonly pageId: string
  /** A menu brings its own frame. */
  readonly kind: OverlayKind | 'menu'
  readonly content: (isOpen: boolean) => ReactNode
  readonly barrierDismissible?: boolean
  readonly scrollable?: boolean
  /** The shares of the window at which a sheet of several heights may be left. */
  readonly snapSizes?: readonly number[]
  readonly controller?: SheetController
  /** Stands over the upper edge of a sheet and moves with it. */
  readonly above?: ReactNode
  readonly label?: string
  /** Set while it leaves the screen. */
  readonly isClosing?: boolean
}

/** Closes the sheet or dialog and hands the result to the one who opened it. */
export type Close<T> = (result?: T) => void

/** How long a closed sheet or dialog may take to leave the screen, in milliseconds. */
const exitTime = 400

/** What the open sheets and dialogs show. Which of them are open is a matter of the page stack. */
class Overlays extends Bloc {
  list: readonly Overlay[] = []

  async show<T>(describe: (close: Close<T>) => Omit<Overlay, 'id' | 'pageId'>, owner?: string): Promise<T | undefined> {
    const stack = pageStack()
    const id = crypto.randomUUID()
    const overlay = describe(result => void stack.closeOverlay(id, result))
    const opened = (pageId: string) => {
      this.list = [...this.list, { ...overlay, id, pageId }]
      this.notifyChanged()
    }
    const closed = stack.openOverlay<T>(id, opened, owner)
    const result = await closed
    this.list = this.list.map(each => (each.id === id ? { ...each, isClosing: true } : each))
    this.notifyChanged()
    setTimeout(() => {
      this.list = this.list.filter(each => each.id !== id)
      this.notifyChanged()
    }, exitTime)
    return result
  }
}

export const overlays = new Overlays()

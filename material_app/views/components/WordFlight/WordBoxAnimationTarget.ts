import type { RefCallback } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { prefersReducedMotion } from '../Transitions/prefersReducedMotion.ts'

/** Where a word that was added to a box starts its flight, and the buttons of the box on which it may land. */
class WordBoxTarget extends Bloc {
  /** Rises with each word that lands. */
  dropTrigger = 0
  private source: Element | null = null
  private readonly targets: Element[] = []

  /** The `ref` of the button that adds the word. */
  readonly sourceKey: RefCallback<Element> = element => {
    this.source = element
    return () => {
      if (this.source === element) this.source = null
    }
  }

  /** The `ref` of a button that stands for the box. */
  readonly targetKey: RefCallback<Element> = element => {
    if (!element) return
    this.targets.push(element)
    return () => void this.targets.splice(this.targets.indexOf(element), 1)
  }

  resolveSourceRect(): DOMRect | undefined {
    return this.source ? shownRect(this.source) : undefined
  }

  resolveTargetRect(): DOMRect | undefined {
    return this.target && shownRect(this.target)
  }

  /** The button gives way under the word. */
  land(): void {
    if (!prefersReducedMotion()) this.target?.animate({ scale: [1, 0.9, 1.06, 1] }, 450)
    this.dropTrigger++
    this.notifyChanged()
  }

  /** The button that came last lies on the page in front. */
  private get target(): Element | undefined {
    return this.targets.findLast(element => shownRect(element))
  }
}

export const WordBoxAnimationTarget = new WordBoxTarget()

function shownRect(element: Element): DOMRect | undefined {
  const rect = element.getBoundingClientRect()
  return rect.width > 0 && rect.height > 0 ? rect : undefined
}

import { type HoldingPage, heldStates } from './heldStates.ts'
import { pageStack } from './navigation.ts'

/** What is typed in a sheet. Until it is sent, it is there again whenever the sheet opens over the same page. */
export class Draft {
  private readonly page: HoldingPage
  private readonly name: string

  constructor(name: string, pageId = pageStack().top.id) {
    this.name = name
    this.page = { id: pageId, onLeave: forget => pageStack().onLeave(pageId, forget) }
  }

  get text(): string {
    return String(heldStates.latest(this.page, this.name) ?? '')
  }

  keep(text: string): void {
    heldStates.hold(this.page, this.name, () => text)
  }

  drop(): void {
    heldStates.drop(this.page.id, this.name)
  }
}

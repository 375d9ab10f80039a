/** Keyboards by what is typed. Never type="number": it refuses Persian digits. */
export const keyboards = {
  text: {},
  // Looked up as it stands: phones would turn "may" into the month, and a name into another word.
  english: { autoCapitalize: 'none', autoCorrect: 'off' },
  search: { autoCapitalize: 'none', autoCorrect: 'off' },
  name: { autoCapitalize: 'words', spellCheck: 'false' },
  phone: { type: 'tel', inputMode: 'tel' },
  number: { inputMode: 'numeric' },
  email: { inputMode: 'email', autoCapitalize: 'none', spellCheck: 'false' },
  url: { inputMode: 'url', autoCapitalize: 'none', spellCheck: 'false' },
} as const

export type KeyboardType = keyof typeof keyboards

/** In a Persian line the plus of "+98" would jump to the other end. */
export const leftToRight: readonly KeyboardType[] = ['english', 'phone', 'email', 'url']

export type TextInputAction = 'done' | 'go' | 'next' | 'previous' | 'search' | 'send' | 'newline'

/** What the keyboard's action does after the text is done: on to another field, or off with the form. */
export function finishEditing(field: HTMLInputElement | HTMLTextAreaElement, action: TextInputAction): void {
  if (action === 'next' || action === 'previous') {
    neighbour(field, action === 'next' ? 1 : -1)?.focus()
    return
  }
  if (document.activeElement === field) endTyping(field)
  field.form?.querySelector<HTMLElement>('[type=submit]')?.click()
}

/** A finger's keyboard covers half of the page, and goes. With another one people go on typing. */
export function endTyping(field: HTMLElement): void {
  const isByFinger = matchMedia('(pointer: coarse)').matches
  // A sheet gives the focus back to a field that just loses it.
  const next = isByFinger ? field.closest<HTMLElement>('[role$=dialog]') : field
  if (next) next.focus({ preventScroll: true })
  else field.blur()
}

function neighbour(field: HTMLInputElement | HTMLTextAreaElement, step: 1 | -1): HTMLElement | undefined {
  const all = (field.form ?? document).querySelectorAll<HTMLElement>(':is(input, textarea, select, button):enabled')
  const reachable = [...all].filter(element => element.tabIndex >= 0 && element.checkVisibility())
  return reachable[reachable.indexOf(field) + step]
}

import { cdp } from 'vitest/browser'

interface Keyboard {
  send(
    command: 'Input.imeSetComposition',
    composed: { readonly text: string; readonly selectionStart: number; readonly selectionEnd: number },
  ): Promise<void>
  send(command: 'Input.insertText', typed: { readonly text: string }): Promise<void>
}

/** Types as most phones do: the word is underlined, and put in anew as a whole with each letter. */
export async function compose(word: string, onLetter?: (typed: string) => unknown): Promise<void> {
  const keyboard = cdp() as unknown as Keyboard
  for (let end = 1; end <= word.length; end++) {
    const text = word.slice(0, end)
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: end, selectionEnd: end })
    await onLetter?.(text)
  }
  await keyboard.send('Input.insertText', { text: word })
}

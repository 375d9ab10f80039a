/*
 * Holds one short message in a bloc shared by the whole module. showMessageSnackBar sets it,
 * SnackBar renders it, and the timer in SnackBar clears it, so a message stays set for as long as
 * no SnackBar is mounted.
 */
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useEffect, useState } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import styles from './SnackBar.module.css'

class SnackBarBloc extends Bloc {
  message: { readonly text: string } | undefined

  show(text: string | undefined): void {
    // A new object each time: the same text shown twice is still a change, and starts the two
    // seconds again.
    this.message = text === undefined ? undefined : { text }
    this.notifyChanged()
  }
}

const snackBar = new SnackBarBloc()

/** A short message near the bottom of the page, for two seconds. It replaces the one before. */
export const showMessageSnackBar = (text: string): void => snackBar.show(text)

export function SnackBar() {
  const message = useBloc(snackBar, ({ message }) => message)
  const [latest, setLatest] = useState(message)
  // The bar stays in the document, so it keeps the last text when the message is gone.
  if (message && message !== latest) setLatest(message)

  useEffect(() => {
    if (!message) return
    const timer = setTimeout(() => snackBar.show(undefined), 2000)
    // With messages at 0 and 1500 ms, the first timer is cancelled and the second message stays
    // until 3500.
    return () => clearTimeout(timer)
  }, [message])

  return (
    <div role="status" className={styles.place} data-private="letters">
      <p className={styles.bar} data-shown={message !== undefined || undefined}>
        <bdi dir={textDirectionOfText(latest?.text)}>{latest?.text}</bdi>
      </p>
    </div>
  )
}

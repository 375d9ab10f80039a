import { answerLanguage } from 'material_app/blocs/exam/answerLanguage.ts'
import { judge } from 'material_app/blocs/exam/judge.ts'
import { typedAnswer } from 'material_app/blocs/exam/typedAnswer.ts'
import { useText } from 'material_app/utils/texts.ts'
import { Pressable, type PressableProps } from 'material_app/views/components/Buttons/Pressable.tsx'
import { CustomAssetPicture } from 'material_app/views/components/Pictures/CustomAssetPicture.tsx'
import { type CSSProperties, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { VisuallyHidden } from 'react-aria-components'
import { shuffled } from 'shared/utils/shuffled.ts'
import styles from './ExamKeyboard.module.css'
import type { QuestionProps } from './QuestionProps.ts'
import { isUsed, keyFor, keysOf, pressKey, pressSpace, revealLetter, type Typed, typedText } from './typedLetters.ts'

/** So many keys find room on a phone. More of them scroll. */
const mostKeys = 40

/** The letters of the answer as shuffled keys. The device's own keyboard presses the same ones. */
export function ExamKeyboard({ exam: { question }, judged, onAnswer }: QuestionProps) {
  const text = useText()
  const answer = question ? typedAnswer(question) : ''
  const lang = question && answerLanguage(question)
  const script = { lang, dir: lang === 'fa' ? 'rtl' : 'ltr' } as const
  const [keys] = useState(() => shuffled(keysOf(answer)))
  const [typed, setTyped] = useState<Typed>([])
  const isLong = keys.length > mostKeys

  const textOf = (given: Typed) => typedText(given, keys, answer)
  const change = (next: Typed) => judged || setTyped(next)
  const check = (given = typed) => {
    const written = textOf(given).trim()
    if (written && !judged) onAnswer(written)
  }
  const press = (key: number) => {
    const next = pressKey(typed, key)
    change(next)
    if (!keys.every((_, each) => isUsed(next, each))) return
    check(next)
    passOverEnd()
  }
  const takeBack = () => change(typed.slice(0, -1))
  const addSpace = () => change(pressSpace(typed))

  useDeviceKeys(({ key, code, repeat }) => {
    if (key === 'Backspace') return () => takeBack()
    if (repeat) return undefined
    if (key === 'Enter') return () => check()
    if (key === ' ') return () => addSpace()
    // On some keyboards the apostrophe begins an accent.
    if (key.length !== 1 && key !== 'Dead') return undefined
    // On one that writes another script the place of the key tells which Latin letter was meant.
    const latin = /^[a-z]$/i.test(key) ? undefined : code === 'Quote' ? "'" : /^Key([A-Z])$/.exec(code)?.[1]
    const own = keyFor(key, typed, keys, answer) ?? (latin ? keyFor(latin, typed, keys, answer) : undefined)
    return own === undefined ? undefined : () => press(own)
  })

  const written = textOf(typed)
  const field = useRef<HTMLDivElement>(null)
  // What is typed last stays in sight.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each letter moves it
  useLayoutEffect(() => {
    const { current } = field
    if (current) current.scrollLeft = current.scrollWidth * (script.dir === 'rtl' ? -1 : 1)
  }, [written])

  return (
    <div className={styles.keyboard}>
      <div className={styles.bar} data-right={(question && judge(question, written)) || undefined}>
        {/* Screen readers leave the letters to a text box. */}
        {/* biome-ignore lint/a11y/useSemanticElements: a real one would call up the keyboard of a phone */}
        <div
          ref={field}
          role="textbox"
          tabIndex={0}
          aria-label={text('type_here')}
          dir={script.dir}
          className={styles.field}
        >
          {written && <span lang={script.lang}>{written}</span>}
        </div>
        <VisuallyHidden role="status">
          <span lang={script.lang}>{written}</span>
        </VisuallyHidden>
        <Key onPress={() => check()} className={styles.check}>
          {text('check')}
        </Key>
      </div>
      <div
        {...script}
        className={styles.letters}
        data-many={keys.length > 14 || undefined}
        data-scrolls={isLong || undefined}
      >
        {keys.map((letter, key) => (
          <Key
            // biome-ignore lint/suspicious/noArrayIndexKey: an answer may have a letter twice
            key={key}
            onPress={() => press(key)}
            // A finger that scrolls types nothing.
            isKey={!isLong}
            enabled={!isUsed(typed, key)}
            className={styles.letter}
            style={{ '--place': key } as CSSProperties}
          >
            {letter}
          </Key>
        ))}
      </div>
      <div className={styles.tools}>
        <Key onPress={() => change(revealLetter(typed, keys, answer))} className={styles.tool}>
          <CustomAssetPicture asset="ic_lightbulb" size={20} />
          {text('hint')}
        </Key>
        <Key onPress={addSpace} isKey className={styles.space}>
          {text('space')}
        </Key>
        <Key onPress={takeBack} semanticLabel={text('backspace')} className={styles.tool}>
          <span dir={script.dir} className={styles.backspace}>
            <CustomAssetPicture asset="ic_back_space" />
          </span>
        </Key>
      </div>
    </div>
  )
}

/** The last letter has checked the answer. Who types on, with Enter or a space, would close the verdict unread. */
function passOverEnd(): void {
  const listening = new AbortController()
  const hear = (event: KeyboardEvent) => {
    const isOnVerdict = event.target instanceof Element && event.target.closest('[role*=dialog]')
    if ((event.key !== 'Enter' && event.key !== ' ') || !isOnVerdict) return
    event.preventDefault()
    event.stopImmediatePropagation()
    if (event.key === 'Enter') listening.abort()
  }
  addEventListener('keydown', hear, { capture: true, signal: listening.signal })
  setTimeout(() => listening.abort(), 1000)
}

/** Pressed with a finger or a mouse, it leaves the focus where it is: Enter then still checks the answer. */
const Key = (props: PressableProps) => <Pressable {...props} takesFocus={false} />

/** Hears what is typed on the device's own keyboard, unless it is meant for a field or a dialog. */
function useDeviceKeys(actionOf: (event: KeyboardEvent) => (() => void) | undefined): void {
  const press = useEffectEvent((event: KeyboardEvent) => {
    const isMeantForOthers = event.target instanceof Element && event.target.closest('[role*=dialog], :read-write')
    if (event.ctrlKey || event.metaKey || event.altKey || isMeantForOthers) return
    const action = actionOf(event)
    if (!action) return
    event.preventDefault()
    action()
  })
  useEffect(() => {
    const listen = (event: KeyboardEvent) => press(event)
    addEventListener('keydown', listen)
    return () => removeEventListener('keydown', listen)
  }, [])
}

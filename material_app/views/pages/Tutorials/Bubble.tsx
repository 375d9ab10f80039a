import cat from 'material_app/assets/Images/anim_cat_playing.svg'
import type { ReactNode } from 'react'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { ArrowPainter } from './ArrowPainter.tsx'
import styles from './Bubble.module.css'
import { ScaleOnTapWidget } from './ScaleOnTapWidget.tsx'
import { TutorFace } from './TutorFace.tsx'
import { useTyped } from './useTyped.ts'

interface BubbleButton {
  label: string
  emoji: string
  onTap: () => void
  isLoading?: boolean
}

interface Picture {
  kind: 'picture'
  /** An `<img>`, or whatever else is to be looked at. */
  children: ReactNode
  /** With the label that says what a tap does. */
  onTap?: () => void
  label?: string
  /** The tutor sends it. Others stand in the middle. */
  isSaid?: boolean
  /** An arrow and a glow ask for the tap. */
  isPointedAt?: boolean
}

type Props =
  | { kind: 'typed'; text: string }
  | { kind: 'reply'; text: string }
  | Picture
  | { kind: 'button'; title: string; buttons: readonly BubbleButton[] }

/** One thing in the chat of a tutorial: what the tutor types, what the user answers, a picture, or buttons to choose from. */
export function Bubble(props: Props) {
  if (props.kind === 'typed') return <Typed text={props.text} />
  if (props.kind === 'picture') return <Shown {...props} />
  if (props.kind === 'button') return <Choice {...props} />
  return (
    <p dir="rtl" className={styles.reply}>
      {props.text}
    </p>
  )
}

/** It has its full size from the start, and a screen reader reads it whole. The tutor calls the user by name. */
function Typed({ text }: { text: string }) {
  const typed = useTyped(text)
  return (
    <div className={styles.said}>
      <p dir="rtl" className={styles.message} data-private>
        <span className={styles.spoken}>{text}</span>
        <span aria-hidden>
          {text.slice(0, typed)}
          <span className={styles.ahead}>{text.slice(typed)}</span>
        </span>
      </p>
      <TutorFace />
    </div>
  )
}

function Shown({ children, onTap, label, isSaid, isPointedAt }: Picture) {
  const picture = onTap ? (
    <ScaleOnTapWidget onTap={onTap} semanticLabel={label}>
      {children}
    </ScaleOnTapWidget>
  ) : (
    children
  )
  return (
    <div className={isSaid ? styles.said : styles.shown} data-pointed={isPointedAt || undefined}>
      <div className={styles.picture}>{picture}</div>
      {isPointedAt && (
        <>
          <ArrowPainter className={styles.arrow} />
          <img src={cat} alt="" className={styles.cat} />
        </>
      )}
      {isSaid && <TutorFace />}
    </div>
  )
}

const Choice = ({ title, buttons }: { title: string; buttons: readonly BubbleButton[] }) => (
  <div dir="rtl" className={styles.choice}>
    <p className={styles.title}>{title}</p>
    <div className={styles.buttons}>
      {buttons.map(({ label, emoji, onTap, isLoading }) => (
        <Pressable
          key={label}
          onPress={onTap}
          isLoading={isLoading}
          loadingWidget={<LoadingWidget radius={10} strokeWidth={2} />}
          className={styles.button}
        >
          <span className={styles.label}>{label}</span>
          <span aria-hidden className={styles.emoji}>
            {emoji}
          </span>
        </Pressable>
      ))}
    </div>
  </div>
)

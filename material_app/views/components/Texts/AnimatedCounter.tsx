import { digits, useLanguage } from 'material_app/utils/texts.ts'
import type { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { AnimatedText } from './AnimatedText.tsx'

const inDigits = (value: number) => [...String(value).padStart(2, '0')]

interface Counter extends Bloc {
  readonly minutes: number
  readonly seconds: number
}

/** The time that is left. Only the digits that change move, and it stays left to right in Persian. */
export function AnimatedCounter({ counter, className }: { counter: Counter; className?: string }) {
  const language = useLanguage()
  const parts = useBloc(counter, ({ minutes, seconds }) => [...inDigits(minutes), ' : ', ...inDigits(seconds)])
  const label = digits(parts.join('').replaceAll(' ', ''), language)
  return (
    <span dir="ltr" className={className} role="timer" aria-label={label}>
      {parts.map((part, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a digit is told by its place
        <AnimatedText key={place} text={digits(part, language)} duration={200} />
      ))}
    </span>
  )
}

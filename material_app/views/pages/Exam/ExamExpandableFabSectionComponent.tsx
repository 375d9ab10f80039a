import type { IconName } from 'material_app/assets/icons.ts'
import type { ExamBloc } from 'material_app/blocs/exam/ExamBloc.ts'
import { locationUpTo, pushRoute } from 'material_app/router/navigation.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './ExamExpandableFabSectionComponent.module.css'

/** The round button over a question: what can be done with its word. */
export function ExamExpandableFabSectionComponent({ exam }: { exam: ExamBloc }) {
  const text = useText()
  const [isExpanded, setExpanded] = useState(false)
  const { id = 0, leitner_id } = exam.session.exam?.word ?? {}
  const item = (icon: IconName, label: string, act: () => void) => (
    <Pressable
      onPress={() => {
        setExpanded(false)
        act()
      }}
      className={styles.item}
    >
      <span className={styles.icon}>
        <CustomAssetPicture asset={icon} />
      </span>
      {label}
    </Pressable>
  )
  const close = (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== 'Escape' || !isExpanded) return
    setExpanded(false)
    event.currentTarget.querySelector('button')?.focus()
  }
  const section = useRef<HTMLDivElement>(null)
  useEffect(() => {
    // The keyboard has gone on to what lies behind, perhaps by way of the browser's own bar.
    const hear = ({ target }: FocusEvent) => {
      if (!section.current?.contains(target as Node)) setExpanded(false)
    }
    document.addEventListener('focusin', hear)
    return () => document.removeEventListener('focusin', hear)
  }, [])
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the buttons inside have the focus
    <div ref={section} className={styles.section} data-expanded={isExpanded || undefined} onKeyDown={close}>
      {isExpanded && <div aria-hidden className={styles.catcher} onPointerDown={() => setExpanded(false)} />}
      <Pressable
        onPress={() => setExpanded(!isExpanded)}
        isExpanded={isExpanded}
        semanticLabel={text('options')}
        className={styles.button}
      >
        <CustomAssetPicture asset={isExpanded ? 'ic_clear' : 'ic_exam_menu'} size={22} />
      </Pressable>
      <div className={styles.items} inert={!isExpanded}>
        {item('ic_skip_word', text('dont_want_to_practice'), () => exam.skipWord())}
        {item(
          'ic_word_info_search',
          text('word_information'),
          () => void pushRoute(`${locationUpTo()}/wordInfo/${id}`, leitner_id),
        )}
      </div>
    </div>
  )
}

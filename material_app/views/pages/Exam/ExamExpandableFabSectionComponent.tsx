import type { IconName } from 'material_app/assets/icons.ts'
import type { ExamBloc } from 'material_app/blocs/exam/ExamBloc.ts'
import { locationUpTo, pageStack, pushRoute } from 'material_app/router/navigation.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type KeyboardEvent, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './ExamExpandableFabSectionComponent.module.css'

/** The round button over a question: what can be done with its word. */
export function ExamExpandableFabSectionComponent({ exam }: { exam: ExamBloc }) {
  const text = useText()
  const [isExpanded, setExpanded] = useState(false)
  // While it is open, the way back closes it.
  const menu = useRef<string>(undefined)
  const open = async () => {
    const id = crypto.randomUUID()
    menu.current = id
    setExpanded(true)
    await pageStack().openOverlay(id)
    if (menu.current === id) close()
  }
  const close = () => {
    if (menu.current) void pageStack().closeOverlay(menu.current)
    menu.current = undefined
    setExpanded(false)
  }
  const { id = 0, leitner_id } = exam.session.exam?.word ?? {}
  // An exam also asks for words of other boxes than the one above which it began.
  const box = leitner_id === undefined ? '' : `/leitners/${leitner_id}`
  const item = (icon: IconName, label: string, act: () => void) => (
    <Pressable
      onPress={() => {
        close()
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
  const hearKey = (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== 'Escape' || !isExpanded) return
    close()
    event.currentTarget.querySelector('button')?.focus()
  }
  const section = useRef<HTMLDivElement>(null)
  const leave = useEffectEvent(close)
  useEffect(() => {
    // The keyboard has gone on to what lies behind, perhaps by way of the browser's own bar.
    const hear = ({ target }: FocusEvent) => {
      if (!section.current?.contains(target as Node)) leave()
    }
    document.addEventListener('focusin', hear)
    return () => {
      document.removeEventListener('focusin', hear)
      // The time of the exam may run out meanwhile.
      leave()
    }
  }, [])
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the buttons inside have the focus
    <div ref={section} className={styles.section} data-expanded={isExpanded || undefined} onKeyDown={hearKey}>
      {isExpanded && <div aria-hidden className={styles.catcher} onPointerDown={close} />}
      <Pressable
        onPress={isExpanded ? close : () => void open()}
        isUnfolded={isExpanded}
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
          () => void pushRoute(`${locationUpTo()}${box}/wordInfo/${id}`, leitner_id),
        )}
      </div>
    </div>
  )
}

/*
 * Tells the user that a box has nothing to offer now, and proposes one way on. `wayOn` turns the
 * kind of box and what is known about it into texts and an action, and the sheet draws them
 * without knowing the cases. The ways lead to an exam with new words, to the list of words already
 * known, or to the ready-made boxes. Closing without going anywhere is possible in each case.
 */
import nothingToday from 'material_app/assets/Images/img_no_word_to_review.svg'
import allDone from 'material_app/assets/Images/img_youre_all_caught_up.svg'
import { LeitnerWordListPageArguments } from 'material_app/models/Arguments/LeitnerWordListPageArguments.ts'
import { pageStack, pushRoute } from 'material_app/router/navigation.ts'
import { features } from 'material_app/start/features.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { Heading } from 'react-aria-components'
import type { LeitnerType } from 'shared/models/Leitner.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import styles from './NoWordToLearnSheet.module.css'

interface Props {
  leitnerType: LeitnerType
  /** Nothing is due here now, but new words wait elsewhere. */
  nothingToReviewToday: boolean
  /** Nothing is due here now, and there are no new words either. */
  isDoneForToday: boolean
  /** Learning new words leaves the page below open. */
  keepPage: boolean
  /** Shows the ready-made boxes where their page is open already. */
  showAdminLeitner: (() => void) | undefined
  onClose: () => void
}

interface Way {
  readonly title: TextKey
  readonly description: TextKey
  readonly action: TextKey
  /**
   * May be a plain call or a promise. The sheet doesn't wait for it.
   */
  readonly go: () => unknown
}

/** A box has nothing to learn or to review at the moment: where to go on. */
export function NoWordToLearnSheet({ onClose, ...about }: Props) {
  const text = useText()
  const { title, description, action, go } = wayOn(about)
  return (
    <div className={styles.sheet}>
      <Heading slot="title" className={styles.title}>
        {text(title)}
      </Heading>
      <p className={styles.description}>{text(description)}</p>
      <img src={about.nothingToReviewToday ? nothingToday : allDone} alt="" className={styles.picture} />
      <div className={styles.buttons}>
        <FilledButtonTavikComponent
          label={text(action)}
          size="large"
          onPressed={() => {
            // The sheet is closed first, since `go` may step back or open a page, and that is
            // meant for the page below and not for the sheet.
            onClose()
            go()
          }}
        />
        <OutlineButtonTavikComponent label={text('close')} onPressed={onClose} width={100} />
      </div>
    </div>
  )
}

/**
 * The order of the cases decides. New words are proposed for the user's own box alone; an `admin`
 * box leads to its known words whatever the other flags say; the rest ends at the ready-made
 * boxes.
 */
function wayOn(about: Omit<Props, 'onClose'>): Way {
  const { leitnerType, nothingToReviewToday, isDoneForToday, keepPage, showAdminLeitner } = about

  if (leitnerType === 'user' && nothingToReviewToday) {
    return {
      title: 'no_word_to_learn',
      description: 'admin_no_word_to_learn_description_for_today',
      action: 'learn_new_word',
      go: async () => {
        // Waits until the page below is left, so that the exam is opened from the page under it
        // and the step back can't hit the exam.
        if (!keepPage) await pageStack().back()
        await features.startExam({ startPointType: 'newLearningWords' }, 'noWordToLearnSheet')
      },
    }
  }
  if (leitnerType === 'admin') {
    // The list takes its filter as part of the address, here the words with the status `knew`.
    const learned = `/leitnerRoot/leitnerWordList/${LeitnerWordListPageArguments.toBase64String({ status: 'knew' })}`
    return {
      title: 'admin_no_word_to_learn',
      description: 'admin_no_word_to_learn_description',
      action: 'memorized_words_list',
      go: () => pushRoute(learned),
    }
  }
  // Also reached by a `user` box when no new words wait elsewhere. `isDoneForToday` changes the
  // description alone, while the action stays the same. Where the caller can show the boxes in its
  // own page, that is preferred to opening another one.
  return {
    title: 'no_word_to_learn',
    description: isDoneForToday ? 'done_for_today' : 'no_word_to_learn_description',
    action: 'tavik_com_leitner_test',
    go: showAdminLeitner ?? (() => pushRoute('/leitnerRoot/leitnerBank', { leitnerType: 'admin' })),
  }
}

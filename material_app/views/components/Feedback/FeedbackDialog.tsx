/*
 * Shows a dialog with a text field and two ways on from it. Sending hands the text to a
 * `FeedbackBloc`, then closes the dialog and shows a banner; the links below open a report and
 * leave the dialog open if something is typed. The text is held under `draft`, outside this
 * component, so it can outlive it. The send button is there only while the text is more than
 * blanks.
 */
import { FeedbackBloc } from 'material_app/blocs/social/FeedbackBloc.ts'
import type { FeedbackSubject } from 'material_app/models/FeedbackSubject.ts'
import { useHeldState } from 'material_app/router/useHeldState.ts'
import { features } from 'material_app/start/features.ts'
import { locator } from 'material_app/start/locator.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useRef, useState } from 'react'
import { Heading } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { type FeedbackReportSource, reportedItemFromMedia } from 'shared/models/Report.ts'
import { trimmed } from 'shared/utils/texts.ts'
import { showFeedbackSubmittedBanner, showReportSubmittedBanner } from '../Banners/showMiniBanner.tsx'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { DialogContainer } from '../Dialogs/DialogContainer.tsx'
import { TextFieldComponent } from '../Fields/TextFieldComponent.tsx'
import { AnimatedSize } from '../Transitions/AnimatedSize.tsx'
import { FeedbackBadge } from './FeedbackBadge.tsx'
import styles from './FeedbackDialog.module.css'

interface Props {
  source: FeedbackReportSource
  subject: FeedbackSubject
  /** What the typed text is held as. */
  draft: string
  /**
   * Called after a successful submit, after a report that was taken while the field is blank, and
   * by the close button.
   */
  onClose: () => void
}

/** Asks what the user thinks, in their own words, and leads to a report where something is wrong. */
export function FeedbackDialog({ source, subject, draft, onClose }: Props) {
  const text = useText()
  const { kind } = useScreen()
  // Made once for each opened dialog. A new bloc on every render would lose the loading state that
  // the button shows.
  const [bloc] = useState(() => new FeedbackBloc())
  const [message, setMessage] = useHeldState(draft, '')
  // Mirrors `message` for code that goes on after an `await`. `report` keeps the `message` of the
  // render it was pressed in, whereas the ref has what was typed last.
  const typed = useRef(message)
  const type = (message: string) => {
    typed.current = message
    setMessage(message)
  }
  // Set at the first focus change and never taken back, so the layout that `data-begun` selects
  // stays when the field is left.
  const [hasBegun, setBegun] = useState(false)
  const loading = useBloc(bloc, ({ loading }) => loading)
  const { media, openComments } = subject

  // If the bloc says no, the dialog stays open with its text, ready for another try. Otherwise it
  // closes first and a banner follows; the one for feedback is given the way to the comments,
  // where the subject has one.
  const submit = async () => {
    if (!(await bloc.submit(message, source, subject))) return
    onClose()
    if (openComments) showFeedbackSubmittedBanner(openComments)
    else showReportSubmittedBanner()
  }
  // Serves both links. With a media the report is about that title, without one about the app,
  // under the id of the user or `0` when there is none.
  const report = async () => {
    const isTaken = await (media
      ? features.report(reportedItemFromMedia(media), source, 'specificMedia')
      : features.report({ type: 'app', id: locator().user.user?.id ?? '0' }, source, 'generalInApp'))
    // Text that was typed here is no part of the report: it can still be sent.
    if (isTaken && !trimmed(typed.current)) onClose()
  }
  return (
    <DialogContainer width={380} padding="0">
      <div className={styles.card} data-begun={hasBegun || undefined}>
        <span className={styles.close}>
          <TapTavikComponent onTap={onClose} color="var(--accent)" minimumSize={{ width: 48, height: 32 }}>
            {text('close')}
          </TapTavikComponent>
        </span>
        <div className={styles.intro}>
          <FeedbackBadge />
        </div>
        <Heading slot="title" className={styles.title}>
          {text('your_feedback')}
        </Heading>
        <p className={`${styles.intro} ${styles.description}`}>{text('your_feedback_description')}</p>
        <strong aria-hidden="true" className={styles.label}>
          {text('exam_feedback_comment_label')}
        </strong>
        <TextFieldComponent
          hint={text('exam_feedback_comment_hint')}
          value={message}
          onChanged={type}
          onFocusChanged={() => setBegun(true)}
          maxLines={10}
          className={styles.long}
        />
        <AnimatedSize duration={250}>
          {trimmed(message) && (
            <div className={styles.submit}>
              <ElevatedButtonTavikComponent
                label={text('submit_comment')}
                width={225}
                height={kind === 'mobile' ? 48 : 52}
                isLoading={loading}
                onPressed={() => void submit()}
              />
            </div>
          )}
        </AnimatedSize>
        <div className={styles.links}>
          {(['report_an_issue', 'view_all_issues'] as const).map(label => (
            <TapTavikComponent key={label} onTap={() => void report()} color="var(--accent)" padding="8px">
              {text(label)}
            </TapTavikComponent>
          ))}
        </div>
      </div>
    </DialogContainer>
  )
}

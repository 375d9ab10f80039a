import type { ReportBloc } from 'material_app/blocs/social/ReportBloc.ts'
import { type ReportReason, reportReasonCategories } from 'material_app/blocs/social/reportReasons.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { useLayoutEffect, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { trimmed } from 'shared/utils/texts.ts'
import { showReportSubmittedBanner } from '../Banners/showMiniBanner.tsx'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { TextFieldComponent } from '../Fields/TextFieldComponent.tsx'
import { CheckBoxComponent } from '../Selection/CheckBoxComponent.tsx'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import { ReportOptionalImagePicker } from './ReportOptionalImagePicker.tsx'
import styles from './ReportSheet.module.css'

const longest = 500

interface Props {
  bloc: ReportBloc
  /** The backend has taken the report. */
  onSent: () => void
  /** Closes the sheet around it, where it shows inside another one. */
  onClose?: () => void
  /** Beside a film that fills the screen there is little room. */
  isCompact?: boolean
}

/** What is wrong with something: reasons to choose from, then words and a picture. */
export function ReportSheet({ bloc, onSent, onClose, isCompact }: Props) {
  const text = useText()
  const form = useRef<HTMLFormElement>(null)
  const [isListOpen, selectedReasons, description, loading] = useBloc(
    bloc,
    bloc => [bloc.isListOpen, bloc.selectedReasons, bloc.description, bloc.loading] as const,
  )
  const reasons = useRef<HTMLElement>(null)
  const wasListOpen = useRef(isListOpen)
  useLayoutEffect(() => {
    if (wasListOpen.current === isListOpen) return
    wasListOpen.current = isListOpen
    // What was pressed is gone. The keyboard would begin anew at the button that closes the sheet.
    if (document.activeElement !== document.body) return
    reasons.current?.querySelector<HTMLElement>(isListOpen ? ':checked' : 'button')?.focus()
  }, [isListOpen])
  const send = async () => {
    // A complaint stands below the text, which the list may hide.
    if (!form.current?.reportValidity()) return bloc.setListOpen(false)
    if (!(await bloc.submit())) return
    onSent()
    showReportSubmittedBanner()
  }
  return (
    <TitledSheet
      title={text('report')}
      onClose={onClose}
      className={onClose && styles.inside}
      footer={
        <ElevatedButtonTavikComponent
          label={text('send')}
          height={isCompact ? 48 : 52}
          enabled={selectedReasons.length > 0}
          isLoading={loading}
          onPressed={() => void send()}
        />
      }
    >
      <form ref={form} className={styles.form} onSubmit={event => event.preventDefault()}>
        <p>{text(bloc.item.type === 'word' ? 'why_do_you_want_to_report_this_word' : 'report_msg')}</p>
        <section ref={reasons} className={styles.part}>
          <h3 className={styles.label}>{text('reasons')}</h3>
          {isListOpen ? (
            <ReportReasonsList bloc={bloc} selected={selectedReasons} onChosen={() => keepHeight(form.current)} />
          ) : (
            <>
              <ul className={styles.chosen}>
                {selectedReasons.map(reason => (
                  <li key={reason}>{text(reason)}</li>
                ))}
              </ul>
              <TapTavikComponent onTap={() => bloc.setListOpen(true)} color="var(--accent)" className={styles.change}>
                {text('reason_msg')}
              </TapTavikComponent>
            </>
          )}
        </section>
        {/* What was typed stays while the list is open. */}
        <div hidden={isListOpen} className={styles.more}>
          <section className={styles.part}>
            <h3 className={styles.label}>{text('description')}</h3>
            <TextFieldComponent
              hint={text('description_msg')}
              value={description}
              onChanged={typed => bloc.setDescription(typed)}
              maxLines={12}
              className={styles.long}
              validators={[
                typed => (trimmed(typed).length > longest ? text('long_input', { count: longest }) : undefined),
              ]}
            />
          </section>
          <ReportOptionalImagePicker bloc={bloc} />
        </div>
      </form>
    </TitledSheet>
  )
}

/**
 * Keeps the sheet as high as it is, though its list folds with the first reason: a second tap there would hit the page
 * beside a lower sheet, and close it.
 */
function keepHeight(form: HTMLFormElement | null): void {
  const sheet = form?.closest<HTMLElement>('[role=dialog]')
  sheet?.style.setProperty('--kept-height', `${sheet.offsetHeight}px`)
}

interface ReasonsProps {
  bloc: ReportBloc
  selected: readonly ReportReason[]
  /** Called before the choice changes anything. */
  onChosen: () => void
}

function ReportReasonsList({ bloc, selected, onChosen }: ReasonsProps) {
  const text = useText()
  return Object.entries(reportReasonCategories).map(([category, reasons]) => (
    <fieldset key={category} className={styles.category}>
      <legend className={styles.title}>{text(category as TextKey)}</legend>
      {(Object.keys(reasons) as ReportReason[]).map(reason => (
        <CheckBoxComponent
          key={reason}
          isChecked={selected.includes(reason)}
          onChanged={() => {
            onChosen()
            bloc.toggleReason(reason)
          }}
          className={styles.reason}
        >
          {text(reason)}
        </CheckBoxComponent>
      ))}
    </fieldset>
  ))
}

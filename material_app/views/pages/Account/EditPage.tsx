import { usePage } from 'material_app/router/PageHost.tsx'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { type ReactNode, useState } from 'react'
import { ElevatedButtonTavikCompoent } from '../../components/Buttons/ElevatedButtonTavikCompoent.tsx'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'

/** Saves, then closes the page. While the answer is a "no", everything stays as it was typed. */
export function useSave(send: () => Promise<boolean>) {
  const { close } = usePage()
  const [isSaving, setSaving] = useState(false)
  const save = async () => {
    if (isSaving) return
    setSaving(true)
    const isSaved = await send()
    setSaving(false)
    if (isSaved) close()
  }
  return { isSaving, save }
}

interface Props {
  title: TextKey
  /** Without it the page has nothing to press. */
  saving?: ReturnType<typeof useSave>
  /** Whether there is something to save. */
  isReady?: boolean
  children: ReactNode
}

/** A page about one thing of the account. */
export function EditPage({ title, saving, isReady = true, children }: Props) {
  const text = useText()
  return (
    <ColumnPage title={title} isForm>
      {children}
      {saving && (
        <ElevatedButtonTavikCompoent
          label={text('save')}
          enabled={isReady}
          isLoading={saving.isSaving}
          onPressed={saving.save}
        />
      )}
    </ColumnPage>
  )
}

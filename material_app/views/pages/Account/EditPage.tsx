import { type TextKey, useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'
import type { useSave } from '../../components/Pages/useSave.ts'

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
        <ElevatedButtonTavikComponent
          label={text('save')}
          enabled={isReady}
          isLoading={saving.isSaving}
          onPressed={saving.save}
        />
      )}
    </ColumnPage>
  )
}

import { usePage } from 'material_app/router/PageHost.tsx'
import { useState } from 'react'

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

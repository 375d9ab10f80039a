import { useText } from 'material_app/utils/texts.ts'
import { SimpleHeader } from '../../components/AppBars/SimpleHeader.tsx'

/** The bar over an exam, which is left by its own button. */
export function LearningHeader() {
  const text = useText()
  return <SimpleHeader title={text('learning')} actions={[]} isInnerPage showBack={false} />
}

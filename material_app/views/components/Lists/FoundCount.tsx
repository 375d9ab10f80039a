import { useText } from 'material_app/utils/texts.ts'
import { VisuallyHidden } from 'react-aria-components'

/** Tells those who can't see it how much a search has found. No number: it has not ended, or there was none. */
export function FoundCount({ count }: { count: number | undefined }) {
  const text = useText()
  return (
    <VisuallyHidden role="status">
      {count !== undefined && (count ? text('x_results', { count }) : text('search_no_item_text_error'))}
    </VisuallyHidden>
  )
}

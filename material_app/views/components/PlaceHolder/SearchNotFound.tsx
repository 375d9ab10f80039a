import { useText } from 'material_app/utils/texts.ts'
import { NoContentCtaComponent } from './NoContentCtaComponent.tsx'

/** Nothing has this text in its title. */
export function SearchNotFound() {
  const text = useText()
  return <NoContentCtaComponent title={text('search_no_item_text_error')} description={text('type_something_else')} />
}

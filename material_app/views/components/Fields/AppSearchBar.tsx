import { useHeldState } from 'material_app/router/useHeldState.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useEffectEvent, useRef } from 'react'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { PinnedBar } from '../Pages/PinnedBar.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './AppSearchBar.module.css'
import { TextFieldComponent } from './TextFieldComponent.tsx'
import { type FieldElement, pressTime } from './useFieldText.ts'

interface Props {
  hintText?: string
  onFocusChange?: (isFocused: boolean) => void
  /** Hears what to search for when the typing has come to rest. */
  onFinalSearchTextChange: (text: string) => void
}

/** The search field that stays over a list while it scrolls. */
export function AppSearchBar({ hintText, onFocusChange, onFinalSearchTextChange }: Props) {
  const text = useText()
  const [query, setQuery] = useHeldState('search', '')
  const field = useRef<FieldElement>(null)
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined)
  const search = (typed: string) => {
    clearTimeout(waiting.current)
    // The press that ends the typing may be meant for what the next search takes away.
    if (field.current === document.activeElement) onFinalSearchTextChange(typed)
    else waiting.current = setTimeout(() => onFinalSearchTextChange(typed), pressTime)
  }
  // What was typed before the app was loaded anew.
  const searchAgain = useEffectEvent(() => query && onFinalSearchTextChange(query))
  useEffect(() => void searchAgain(), [])
  const clear = () => {
    clearTimeout(waiting.current)
    setQuery('')
    onFinalSearchTextChange('')
    // The button that had the focus goes with the text.
    field.current?.focus()
  }
  return (
    <PinnedBar height={105}>
      <search className={styles.bar}>
        <TextFieldComponent
          ref={field}
          value={query}
          hint={hintText ?? text('search_title')}
          prefixIconAsset="ic_search_empty"
          keyboardType="search"
          borderRadius={8}
          minHeight={56}
          onChanged={setQuery}
          onFocusChanged={onFocusChange}
          onDebouncedChanged={search}
          trailing={
            query && (
              <TapTavikComponent onTap={clear} semanticLabel={text('clear')} padding="0 12px">
                <CustomAssetPicture asset="ic_clear" />
              </TapTavikComponent>
            )
          }
        />
      </search>
    </PinnedBar>
  )
}

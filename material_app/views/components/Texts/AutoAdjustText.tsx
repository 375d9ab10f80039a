import { isMixed, languageOfText, textDirectionOfAny } from 'material_app/utils/textDirection.ts'

/** A text that runs in the direction of its content, whatever the language of the app. */
export function AutoAdjustText({ text, className }: { text: string; className?: string }) {
  return (
    <bdi dir={textDirectionOfAny(text)} lang={languageOfText(text)} data-mixed={isMixed(text)} className={className}>
      {text}
    </bdi>
  )
}

/*
 * Draws the title, description and button of a story's action, each only if there is something to
 * show, and nothing if all three are absent. Language and direction are worked out from the texts
 * themselves and not from the app's language. The press is left to the caller.
 */
import { leadsSomewhere } from 'material_app/router/openAppLink.ts'
import { cutText, languageOfText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import type { StoryAction } from 'shared/models/Story.ts'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import styles from './StoryActionPanel.module.css'

/** What a story says at its foot, with the way on. */
export function StoryActionPanel({ action, onPress }: { action: StoryAction; onPress: () => void }) {
  const { title, description, button_title, navigation_path } = action
  // A label alone is not enough: a path that is empty or that leadsSomewhere refuses gets no
  // button, so none is shown that would do nothing.
  const hasButton = button_title !== '' && navigation_path !== '' && leadsSomewhere(navigation_path)
  if (!title && !description && !hasButton) return null
  // A panel with only a button goes without data-glass. The lookbehind splits the description
  // after each line break and keeps the break with its line, so "a\nb" gives "a\n" and "b", each
  // with its own direction.
  return (
    <div className={styles.panel} data-glass={title || description ? true : undefined}>
      {title && (
        <p {...cutText(title)} lang={languageOfText(title)} className={styles.title}>
          {title}
        </p>
      )}
      {description && (
        <p {...cutText(description)} lang={languageOfText(description)} className={styles.description}>
          {description.split(/(?<=\n)/).map((line, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: lines are nothing but places
            <bdi key={place} dir={textDirectionOfText(line)}>
              {line}
            </bdi>
          ))}
        </p>
      )}
      {hasButton && (
        <Pressable onPress={onPress} className={styles.button}>
          <span {...cutText(button_title)} className={styles.label}>
            {button_title}
          </span>
        </Pressable>
      )}
    </div>
  )
}

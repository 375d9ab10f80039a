/*
 * Shows the sum of the user's words, a progress bar with its legend, and a button to the knowledge
 * map. The sum and the bar read the same Vocab record, taken from the section's items.
 */
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { Vocab } from 'shared/models/Vocab.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { RainbowProgressIndicator } from '../../components/Progress/RainbowProgressIndicator.tsx'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'
import styles from './sections.module.css'

/** How much the user knows of all their words. It leads to the map of all boxes. */
export function VocabWithTitleComponent({ section }: { section: SectionOf<'knowledge_map'> }) {
  const text = useText()
  const language = useLanguage()
  const { address } = usePage()
  // A section without items gets a fresh Vocab, so the bar has a record to draw. A record without
  // vocab_count shows a sum of 0.
  const counts = section.items ?? Vocab.create()
  // The map opens below the current page: from the path /home the button leads to
  // /home/totalKnowledgeMap.
  return (
    <div className={styles.inset}>
      <div className={styles.card}>
        <div className={styles.line}>
          <p>{text('discover_your_knowledge')}</p>
          <span className={styles.sum}>
            <strong>{digits(counts.vocab_count ?? 0, language)}</strong>
            {text('total')}
          </span>
        </div>
        <RainbowProgressIndicator vocab={counts} showLegend />
        <div>
          <FilledButtonTavikComponent
            label={text('discover')}
            href={`${pathOf(address)}/totalKnowledgeMap`}
            trailing={<CustomAssetPicture asset="ic_arrow_right" size={16} />}
            size="small"
          />
        </div>
      </div>
    </div>
  )
}

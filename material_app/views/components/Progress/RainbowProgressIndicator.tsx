import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, useEffect, useRef, useState } from 'react'
import type { Vocab } from 'shared/models/Vocab.ts'
import { listed } from 'shared/utils/texts.ts'
import { ColoredInfoItem } from './ColoredInfoItem.tsx'
import styles from './RainbowProgressIndicator.module.css'
import { rainbowSegments } from './rainbowSegments.ts'

interface Props {
  vocab: Vocab
  showLegend?: boolean
  legendSpacing?: number
  barHeight?: number
}

/** Each bar is 4 wide and stands 1 apart. */
const barWidth = 5

const kinds = [
  { bars: 'knew', count: 'vocab_knew', label: 'knew', color: 'var(--teal)' },
  { bars: 'toLearn', count: 'vocab_to_learn', label: 'to_learn', color: 'var(--secondary)' },
  { bars: 'skipped', count: 'vocab_skipped', label: 'skipped', color: 'var(--surface-container-highest)' },
] as const

/** What the colours mean, for bars that stand without their numbers. */
export function RainbowLegend() {
  const text = useText()
  return (
    <div className={styles.legend}>
      {kinds.map(({ label, color }) => (
        <ColoredInfoItem key={label} color={color} text={text(label)} />
      ))}
    </div>
  )
}

/** How the words of a box or a film are divided into known, open and skipped ones. */
export function RainbowProgressIndicator({ vocab, showLegend, legendSpacing = 4, barHeight = 12 }: Props) {
  const text = useText()
  const language = useLanguage()
  const row = useRef<HTMLDivElement>(null)
  const [bars, setBars] = useState(0)

  useEffect(() => {
    if (!row.current) return
    const { current } = row
    // It also tells the first width. Asking for that here would lay out the whole page once more.
    const observer = new ResizeObserver(() => setBars(Math.trunc(current.clientWidth / barWidth)))
    observer.observe(current)
    return () => observer.disconnect()
  }, [])

  const segments = rainbowSegments(vocab, bars)
  const legend = kinds.map(({ count, label, color }) => ({
    color,
    text: `${text(label)} ${digits(vocab[count] ?? '', language)}`.trim(),
  }))
  return (
    <div>
      <div
        ref={row}
        dir="ltr"
        role="img"
        aria-label={listed(
          legend.map(({ text }) => text),
          language,
        )}
      >
        <div className={styles.bars} style={{ width: bars * barWidth, height: barHeight }}>
          {kinds.map(({ bars, color }) => (
            <div key={bars} style={{ width: segments[bars] * barWidth, background: color }} />
          ))}
        </div>
      </div>
      {showLegend && (
        <div className={styles.legend} style={{ '--spacing': `${legendSpacing}px` } as CSSProperties}>
          {legend.map(item => (
            <ColoredInfoItem key={item.color} {...item} />
          ))}
        </div>
      )}
    </div>
  )
}

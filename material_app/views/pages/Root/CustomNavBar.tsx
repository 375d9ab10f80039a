import type { IconName } from 'material_app/assets/icons.ts'
import { type CSSProperties, useEffect, useState } from 'react'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './CustomNavBar.module.css'

export interface BarItem {
  readonly selectedIcon: IconName
  readonly unselectedIcon: IconName
  readonly title: string
  readonly address: string
  /** Where the hints of the first visit point. */
  readonly id: string
}

interface Props {
  items: readonly BarItem[]
  selectedIndex: number
}

let hasBeenShown = false

/** The tabs of a phone. A drop runs from the tab that was left to the new one and fills its icon. */
export function CustomNavBar({ items, selectedIndex }: Props) {
  const [run, setRun] = useState({ number: 0, from: 0, to: selectedIndex })
  if (run.to !== selectedIndex) setRun({ number: run.number + 1, from: run.to, to: selectedIndex })
  // The drop falls into the first tab once, not each time the bar comes back with a page.
  const [comesBack] = useState(hasBeenShown)
  useEffect(() => {
    hasBeenShown = true
  }, [])
  return (
    <nav className={styles.bar} data-still={(comesBack && run.number === 0) || undefined}>
      {items.map((item, index) => (
        <div key={item.id} id={item.id} className={styles.item}>
          <TapTavikComponent href={item.address} isCurrent={index === selectedIndex} className={styles.button}>
            <span className={styles.icons}>
              <CustomAssetPicture asset={item.unselectedIcon} size={28} className={styles.unselected} />
              <CustomAssetPicture asset={item.selectedIcon} size={28} className={styles.selected} />
            </span>
            <span className={styles.title}>{item.title}</span>
          </TapTavikComponent>
        </div>
      ))}
      <WaterDrop key={run.number} from={run.from} to={run.to} count={items.length} />
    </nav>
  )
}

function WaterDrop({ from, to, count }: { from: number; to: number; count: number }) {
  const style = { '--from': from, '--to': to, '--count': count } as CSSProperties
  return (
    <span className={styles.run} style={style} aria-hidden>
      <span className={styles.dot} />
      <svg className={styles.drop} viewBox="0 0 80 12" preserveAspectRatio="none" aria-hidden="true">
        <path d="M0 12V9a8 3 0 0 1 8-3h20.7L40 2l11.3 4H72a8 3 0 0 1 8 3v3z" fill="currentColor" />
      </svg>
    </span>
  )
}

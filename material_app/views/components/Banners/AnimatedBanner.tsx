/*
 * Shows the mini banner and the VPN banner in two places that slide open and shut. The hooks say
 * what is due; Sliding keeps its children mounted and only switches data-shown and inert, so that
 * a banner can be seen leaving.
 */
import { locator } from 'material_app/start/locator.ts'
import { type FocusEvent, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import styles from './Banners.module.css'
import { MiniBannerStrip } from './MiniBannerStrip.tsx'
import { useMiniBanner } from './useMiniBanner.ts'
import { useVpnBanner } from './useVpnBanner.ts'
import { VpnBanner } from './VpnBanner.tsx'

/** The banners over the top edge of every screen. Without one it takes no room. */
export function AnimatedBanner() {
  const banner = useMiniBanner()
  const showsVpnBanner = useVpnBanner()
  // Stays in sight while it slides away.
  const [latest, setLatest] = useState(banner)
  // Set while rendering, so a new banner never appears with the old content first. Without a
  // banner the last one is kept, and the comparison stops the rendering from repeating.
  if (banner && banner !== latest) setLatest(banner)
  return (
    <div className={styles.area}>
      <div role="status" data-private="letters">
        <Sliding isShown={banner !== undefined}>{latest && <MiniBannerStrip banner={latest} />}</Sliding>
      </div>
      <Sliding isShown={showsVpnBanner}>
        <VpnBanner onClose={() => locator().banners.dismissVpnBanner()} />
      </Sliding>
    </div>
  )
}

function Sliding({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const place = useRef<HTMLDivElement>(null)
  const before = useRef<Element | null>(null)
  const followed = {
    onFocus: ({ currentTarget, relatedTarget }: FocusEvent) => {
      // Moves within the place are ignored, so this holds the element outside it that had the
      // focus last. It is null when there was none, and then nothing is focused afterwards.
      if (!currentTarget.contains(relatedTarget)) before.current = relatedTarget
    },
  }
  // The focus goes back to where it came from.
  useLayoutEffect(() => {
    // Checked before the browser paints: an inert place loses the focus, and later it could no
    // longer be told that the banner had it.
    if (!isShown && place.current?.contains(document.activeElement))
      (before.current as HTMLElement | null)?.focus({ preventScroll: true })
  }, [isShown])
  return (
    <div ref={place} className={styles.sliding} data-shown={isShown || undefined} inert={!isShown} {...followed}>
      <div className={styles.slidingContent}>{children}</div>
    </div>
  )
}

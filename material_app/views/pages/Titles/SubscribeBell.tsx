/*
 * Shows a bell that subscribes to a series or ends the subscription, with a glow around it while
 * the user isn't subscribed. Whether it is on and whether a toggle is running come from the shared
 * marks, so the bell follows changes made elsewhere too. Its own state records just whether the
 * subscription has changed since the bell was mounted.
 */
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Series } from 'shared/models/Series.ts'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { useMarked } from '../../components/Media/useMarked.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { AnimatedGlow } from './AnimatedGlow.tsx'
import styles from './SubscribeBell.module.css'
import { toggleSubscription } from './toggleSubscription.ts'

/** Glows until the user has subscribed, and then rings once. */
export function SubscribeBell({ series }: { series: Series }) {
  const text = useText()
  const isWaiting = useBloc(locator().marks, marks => marks.isToggling(series))
  const isOn = useMarked(series).is_subscribed === true
  // Keeps a bell from ringing merely because the page opens. Mounted with isOn true, hasChanged is
  // false and nothing rings; when isOn goes from false to true, hasChanged becomes true and the
  // ringing class is set.
  const [known, setKnown] = useState({ isOn, hasChanged: false })
  // Set during rendering, so React renders again at once, before the old look is painted. The
  // comparison ends the loop: on the second pass known.isOn equals isOn.
  if (known.isOn !== isOn) setKnown({ isOn, hasChanged: true })
  return (
    <span className={styles.place}>
      <AnimatedGlow animate={!isOn} glowColor="var(--secondary)">
        <Pressable
          onPress={() => toggleSubscription(series)}
          isLoading={isWaiting}
          loadingWidget={<LoadingWidget radius={10} strokeWidth={2} color="currentColor" />}
          semanticLabel={text(isOn ? 'unsubscribe' : 'subscribe')}
          className={`${styles.bell} ${isOn ? styles.on : ''}`}
        >
          <CustomAssetPicture asset="ic_subscribe" className={isOn && known.hasChanged ? styles.ringing : undefined} />
        </Pressable>
      </AnimatedGlow>
    </span>
  )
}

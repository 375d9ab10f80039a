import type { ShownMedia } from 'material_app/models/ShownMedia.ts'
import type { MediaEvents } from 'material_app/repositories/AnalyticsEvents.ts'
import { mediaAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import type { ReactNode } from 'react'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { eventNameOf } from './mediaLook.ts'

export interface MediaLinkProps {
  /** Where it leads, if not to the page of the media. Null: nowhere, so that a press does no more than `onPress`. */
  href?: string | null
  /** Where a new tab finds what `onPress` opens. */
  newTabHref?: string
  /** What opens in place of the media. Events name it too. */
  opens?: ShownMedia
  /** Heard before the page opens. */
  onPress?: () => void
  /** Sent on every press, with id and type of the media. */
  analyticsEvent?: keyof MediaEvents
  /** Its place among the best, which the event tells too. */
  rank?: number
}

/** What these events call a media whose kind is not known. */
const withoutType: { readonly [event in keyof MediaEvents]?: string } = {
  HomeWatchTodayItemPressed: '',
  VideoListSimpleSliderItemPressed: 'series',
  top_new_arrivals_slider_item_tap: '',
}

interface Props extends MediaLinkProps {
  media: ShownMedia | undefined
  /** Where nothing inside names the media. */
  semanticLabel?: string
  className?: string
  children: ReactNode
}

/** What opens the page of a media when it is pressed, if it has one. */
export function MediaLink({ media, semanticLabel, className, children, analyticsEvent, rank, ...props }: Props) {
  const { address } = usePage()
  const opened = props.opens ?? media
  const href = props.href === undefined && opened ? mediaAddress(address, opened) : props.href
  const acts = href === null && props.onPress !== undefined
  if (!opened || !(href || acts)) return <span className={className}>{children}</span>
  return (
    <TapTavikComponent
      href={href ?? undefined}
      newTabHref={props.newTabHref}
      onTap={props.onPress}
      analyticsEvent={
        analyticsEvent && [
          analyticsEvent,
          { ...eventNameOf(opened, withoutType[analyticsEvent]), rank: rank?.toString() },
        ]
      }
      semanticLabel={semanticLabel}
      borderRadius={8}
      className={className}
    >
      {children}
    </TapTavikComponent>
  )
}

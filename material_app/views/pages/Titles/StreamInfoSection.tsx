/*
 * Draws the top of a channel's page: a round picture, the title, the number of videos, and the
 * buttons to subscribe and share. Until the channel is there, the section is marked busy, a
 * grey-box skeleton takes the title's place, and count and buttons are left out. The subscribe
 * button is a component of its own, so its hooks run with a channel that is surely defined. It
 * holds no state itself: a press goes to toggleSubscription, and the new label comes back through
 * the marks it listens to.
 */
import { locator } from 'material_app/start/locator.ts'
import { shortCount } from 'material_app/utils/formatters.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { StreamChannel } from 'shared/models/StreamChannel.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { MediaActionButton } from '../../components/Media/MediaActionButton.tsx'
import { MediaPicture } from '../../components/Media/MediaPicture.tsx'
import { shareCommand } from '../../components/Media/mediaCommands.ts'
import { useMarked } from '../../components/Media/useMarked.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { Bar } from '../../components/Skeletons/pieces.tsx'
import { ScrollingText } from '../../components/Texts/ScrollingText.tsx'
import styles from './StreamInfoSection.module.css'
import { toggleSubscription } from './toggleSubscription.ts'

/** The head of a channel's page. */
export function StreamInfoSection({ channel }: { channel: StreamChannel | undefined }) {
  const text = useText()
  const language = useLanguage()
  // Undefined and 0 both hide the count. Below 1000 the number goes to the text as it is, so 999
  // is passed as 999; from 1000 on it is first shortened and then written in the digits of the
  // language.
  const count = channel?.videos_count
  return (
    <section className={styles.head} aria-busy={!channel}>
      <span className={styles.picture}>
        <MediaPicture media={channel} look="round" />
      </span>
      <div className={styles.facts}>
        <h2 className={styles.title}>
          {channel ? <ScrollingText text={channel.title ?? ''} height={30} /> : <Bar width="200px" height={24} />}
        </h2>
        {!!count && (
          <span className={styles.count}>
            <CustomAssetPicture asset="ic_playlist" size={16} />
            {text('x_videos', { count: count < 1000 ? count : digits(shortCount(count), language) })}
          </span>
        )}
      </div>
      <div className={styles.buttons}>
        {channel && <SubscribeButton channel={channel} />}
        {channel &&
          shareCommand(channel).map(({ name, icon, label, run }) => (
            <MediaActionButton key={name} icon={icon} label={text(label)} onTap={run} />
          ))}
      </div>
    </section>
  )
}

function SubscribeButton({ channel }: { channel: StreamChannel }) {
  const text = useText()
  const isWaiting = useBloc(locator().marks, marks => marks.isToggling(channel))
  // A missing is_subscribed counts as not subscribed, so until something is known the button
  // offers to subscribe.
  const isOn = useMarked(channel).is_subscribed === true
  return (
    <FilledButtonTavikComponent
      label={text(isOn ? 'subscribed' : 'subscribe')}
      trailing={isOn && <CustomAssetPicture asset="ic_subscribe" size={16} />}
      onPressed={() => toggleSubscription(channel)}
      isLoading={isWaiting}
      backgroundColor={isOn ? undefined : 'var(--secondary)'}
      foregroundColor={isOn ? undefined : '#000'}
    />
  )
}

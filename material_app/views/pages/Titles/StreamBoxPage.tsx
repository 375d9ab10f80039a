/*
 * Builds the page of a channel around one `StreamBloc`. The channel is read here once for the head
 * and the information tab, while the tabs for videos and comments get the bloc and follow it
 * themselves. It opens on the videos unless the comments are asked for.
 */
import { StreamBloc } from 'material_app/blocs/titles/StreamBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { StreamChannel } from 'shared/models/StreamChannel.ts'
import { AllVideosTabContent } from './AllVideosTabContent.tsx'
import { DescriptionTile } from './DescriptionTile.tsx'
import { LearnFromThisMedia } from './LearnFromThisMedia.tsx'
import { StreamInfoSection } from './StreamInfoSection.tsx'
import { ChannelComments } from './TitleComments.tsx'
import styles from './TitleDetails.module.css'
import { TitlePage } from './TitlePage.tsx'

/**
 * Derived from the constructor of the bloc, so the arguments of the page can be passed on as they
 * are and follow it when it changes.
 */
type Args = ConstructorParameters<typeof StreamBloc>[0] & { readonly opensComments?: boolean }

export default function StreamBoxPage({ args }: { args: Args }) {
  const text = useText()
  const bloc = usePageBloc(() => new StreamBloc(args))
  const channel = useBloc(bloc.channel, ({ data }) => data)
  const { description = '' } = channel ?? {}
  const information = {
    label: text('information'),
    content: (
      <div className={styles.fact}>
        <DescriptionTile title={text('information')} value={description} isLoading={!channel} skeletonLines={4} />
      </div>
    ),
  }
  // The information tab is there while the channel loads, with a skeleton inside, and goes away if
  // the description turns out to be blank: the condition is then `false`, and spreading that adds
  // no tab.
  return (
    <TitlePage<string, StreamChannel>
      answer={bloc.channel}
      kind="channel_box"
      onRetry={() => bloc.load()}
      head={<StreamInfoSection channel={channel} />}
      first={args.opensComments ? 'comments' : 'videos'}
      startsAtTabs={args.opensComments}
      tabs={{
        ...((description.trim() || !channel) && { information }),
        videos: { label: text('all_videos'), content: <AllVideosTabContent bloc={bloc} /> },
        learn: { label: text('learn'), content: <LearnFromThisMedia kind="channel" id={args.streamId} /> },
        comments: { label: text('comments'), content: <ChannelComments bloc={bloc} asked={args} /> },
      }}
    />
  )
}

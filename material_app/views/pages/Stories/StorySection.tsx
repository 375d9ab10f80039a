import type { HomeBloc } from 'material_app/blocs/lists/HomeBloc.ts'
import type { StoryBloc } from 'material_app/blocs/stories/StoryBloc.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { pageIsThere } from 'material_app/utils/pageIsThere.ts'
import { cutText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useEffectEvent, useMemo, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { isGroupWatched, type StoryGroup, type StoryItem } from 'shared/models/Story.ts'
import { awaitFile } from 'shared/utils/lateFiles.ts'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import { SectionFrame } from '../../components/Media/SectionFrame.tsx'
import { NetworkPicture } from '../../components/Pictures/NetworkPicture.tsx'
import { CustomPlaceHolder } from '../../components/PlaceHolder/CustomPlaceHolder.tsx'
import { sectionEvents } from '../Home/sectionEvents.ts'
import { groupName } from './groupName.ts'
import styles from './StorySection.module.css'

interface Props {
  home: HomeBloc
  stories: StoryBloc
  /** A link has asked for this one. */
  storyId?: string
}

const events = sectionEvents({ type: 'stories', title: '' }, 0)

const loadViewer = () => import('./showStoryViewer.tsx')

/** The groups as they show: with what has been seen since they were read, and without empty ones. */
const shownGroups = (groups: readonly StoryGroup[], watched: ReadonlySet<string>): readonly StoryGroup[] =>
  groups
    .filter(({ stories }) => stories.length)
    .map(group => ({
      ...group,
      stories: group.stories.map(story => (watched.has(story.id) ? { ...story, is_watched: true } : story)),
    }))

/** The round pictures above the home page. */
export function StorySection({ home, stories, storyId }: Props) {
  const page = usePage()
  const watched = useBloc(stories, ({ watched }) => watched)
  const isLoading = useBloc(home, ({ loading, items }) => loading && !items.length)
  const read = useBloc(home, ({ items }) => items.find(section => section.type === 'stories')?.data)
  const groups = useMemo(() => read && shownGroups(read, watched), [read, watched])
  const hasGroups = groups !== undefined && groups.length > 0

  // On a slow connection its code may take longer than the next tap.
  const isOpen = useRef(false)
  const open = async (group: StoryGroup, story = group.stories.findIndex(({ is_watched }) => !is_watched)) => {
    if (!groups || isOpen.current) return
    isOpen.current = true
    events.interact('open', 'item', { item_id: group.id, item_title: group.title })
    try {
      const { showStoryViewer } = await awaitFile(loadViewer(), () => pageStack().top.id === page.id)
      if (pageStack().top.id !== page.id) return
      await showStoryViewer({ groups, group: groups.indexOf(group), story, stories })
    } finally {
      isOpen.current = false
    }
  }

  useEffect(() => {
    if (!hasGroups) return
    // It is there before the first tap, but after the pictures of the page.
    const fetchViewer = async () => {
      await pageIsThere()
      await loadViewer().catch(() => undefined)
    }
    const timer = setTimeout(fetchViewer, 2000)
    return () => clearTimeout(timer)
  }, [hasGroups])

  const isFollowed = useRef(false)
  const follow = useEffectEvent(async (id: string) => {
    if (isFollowed.current) return
    isFollowed.current = true
    const isAsked = (story: StoryItem) => story.id === id
    const group = groups?.find(({ stories }) => stories.some(isAsked))
    // Neither a reload nor the way back opens it again.
    await pageStack().keepExtra(page.id, { isStorySeen: true })
    if (group) await open(group, group.stories.findIndex(isAsked))
    leadBack()
  })
  /** A link may have laid this page over what its user was at: after the story, or without it, they are there again. */
  const leadBack = useEffectEvent(() => {
    if (pageStack().pageBelow(page.id)) page.close()
  })
  // Loaded anew in the middle of the story, which does not open again.
  const { isStorySeen = false } = (page.extra ?? {}) as { isStorySeen?: boolean }
  useEffect(() => {
    if (isStorySeen) leadBack()
  }, [isStorySeen])
  useEffect(() => {
    if (storyId && hasGroups) void follow(storyId)
  }, [storyId, hasGroups])

  if (groups ? !hasGroups : !isLoading) return null
  const shown: readonly (StoryGroup | undefined)[] = groups ?? Array.from({ length: 5 })
  return (
    // A new frame once the stories are there: each tells only once that it was seen.
    <SectionFrame key={String(hasGroups)} onSeen={hasGroups ? events.seen : undefined}>
      <div className={styles.stories}>
        <MediaRow items={shown} gap={14}>
          {(group, index) => <StoryGroupItem key={index} group={group} onTap={open} />}
        </MediaRow>
      </div>
    </SectionFrame>
  )
}

interface ItemProps {
  group: StoryGroup | undefined
  onTap: (group: StoryGroup) => void
}

function StoryGroupItem({ group, onTap }: ItemProps) {
  const text = useText()
  if (!group) return <span className={styles.toCome} />
  const { title, thumbnail_url } = group
  const isWatched = isGroupWatched(group)
  return (
    <Pressable
      onPress={() => onTap(group)}
      semanticLabel={isWatched ? `${groupName(group)} – ${text('seen')}` : groupName(group)}
      className={styles.group}
    >
      <span className={styles.ring} data-watched={isWatched || undefined}>
        <span className={styles.picture}>
          <NetworkPicture key={thumbnail_url} url={thumbnail_url} placeholder={<CustomPlaceHolder />} />
        </span>
      </span>
      <bdi {...cutText(title)} className={styles.title}>
        {title}
      </bdi>
    </Pressable>
  )
}

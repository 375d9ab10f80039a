import { translate } from 'material_app/utils/texts.ts'
import type { StoryGroup } from 'shared/models/Story.ts'

/** For those who can't see it. One that comes without a title is called after what is in it. */
export const groupName = ({ title, stories }: StoryGroup): string =>
  title || stories.find(story => story.title)?.title || translate('stories')

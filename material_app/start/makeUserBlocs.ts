import { SharedRecords } from 'shared/blocs/bloc/SharedRecords.ts'
import type { CommentMarks } from 'shared/models/Comment.ts'
import { Boxes } from '../blocs/learning/Boxes.ts'
import { Categories } from '../blocs/learning/Categories.ts'
import { LearningChanges } from '../blocs/learning/LearningChanges.ts'
import { Words } from '../blocs/learning/Words.ts'
import { MediaMarks } from '../blocs/MediaMarks.ts'
import { NotificationBloc } from '../blocs/NotificationBloc.ts'
import { NotificationControlCenterBloc } from '../blocs/NotificationControlCenterBloc.ts'
import { Playlists } from '../blocs/Playlists.ts'
import { SoundSettingBloc } from '../blocs/SoundSettingBloc.ts'
import { StaleSections } from '../blocs/StaleSections.ts'
import { TranslateBloc } from '../blocs/TranslateBloc.ts'

/** What several pages share of the same things that belong to the user. None may ask `locator()` while it is made. */
export const makeUserBlocs = () => ({
  marks: new MediaMarks(),
  boxes: new Boxes(),
  categories: new Categories(),
  words: new Words(),
  comments: new SharedRecords<CommentMarks>(),
  learningChanges: new LearningChanges(),
  playlists: new Playlists(),
  controlCenter: new NotificationControlCenterBloc(),
  notifications: new NotificationBloc(),
  sounds: new SoundSettingBloc(),
  staleSections: new StaleSections(),
  translate: new TranslateBloc(),
})
export type UserBlocs = ReturnType<typeof makeUserBlocs>

/*
 * Makes one set of the blocs that hold what belongs to the signed-in user. `installAppBlocs`
 * merges the set into what `locator()` gives, and also keeps it apart so that `forgetUserRecords`
 * can empty it at sign-out. The objects themselves stay for the next user, so whatever is added
 * here needs a `clear()` that leaves nothing behind.
 */
import { SharedRecords } from 'shared/blocs/bloc/SharedRecords.ts'
import type { CommentMarks } from 'shared/models/Comment.ts'
import { NotificationBloc } from '../blocs/account/NotificationBloc.ts'
import { NotificationControlCenterBloc } from '../blocs/account/NotificationControlCenterBloc.ts'
import { SoundSettingBloc } from '../blocs/account/SoundSettingBloc.ts'
import { Boxes } from '../blocs/learning/Boxes.ts'
import { Categories } from '../blocs/learning/Categories.ts'
import { LearningChanges } from '../blocs/learning/LearningChanges.ts'
import { TranslateBloc } from '../blocs/learning/TranslateBloc.ts'
import { Words } from '../blocs/learning/Words.ts'
import { Playlists } from '../blocs/lists/Playlists.ts'
import { StaleSections } from '../blocs/lists/StaleSections.ts'
import { UnsentComments } from '../blocs/social/UnsentComments.ts'
import { MediaMarks } from '../blocs/titles/MediaMarks.ts'

/** What several pages share of the same things that belong to the user. None may ask `locator()` while it is made. */
export const makeUserBlocs = () => ({
  marks: new MediaMarks(),
  boxes: new Boxes(),
  categories: new Categories(),
  words: new Words(),
  comments: new SharedRecords<CommentMarks>(),
  unsentComments: new UnsentComments(),
  learningChanges: new LearningChanges(),
  playlists: new Playlists(),
  controlCenter: new NotificationControlCenterBloc(),
  notifications: new NotificationBloc(),
  sounds: new SoundSettingBloc(),
  staleSections: new StaleSections(),
  lookedUp: new TranslateBloc(),
})
/**
 * Taken from the function, so a new entry is known to `locator()` without being declared a second
 * time.
 */
export type UserBlocs = ReturnType<typeof makeUserBlocs>

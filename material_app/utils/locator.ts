import { SharedRecords } from 'shared/blocs/bloc/SharedRecords.ts'
import type { CommentMarks } from 'shared/models/Comment.ts'
import type { AppSettingBloc } from '../blocs/AppSettingBloc.ts'
import type { ConnectionBloc } from '../blocs/ConnectionBloc.ts'
import { Boxes } from '../blocs/learning/Boxes.ts'
import { Categories } from '../blocs/learning/Categories.ts'
import { LearningChanges } from '../blocs/learning/LearningChanges.ts'
import { Words } from '../blocs/learning/Words.ts'
import { MediaMarks } from '../blocs/MediaMarks.ts'
import { NotificationBloc } from '../blocs/NotificationBloc.ts'
import { NotificationControlCenterBloc } from '../blocs/NotificationControlCenterBloc.ts'
import { Playlists } from '../blocs/Playlists.ts'
import type { RootBloc } from '../blocs/RootBloc.ts'
import { SoundSettingBloc } from '../blocs/SoundSettingBloc.ts'
import { StaleSections } from '../blocs/StaleSections.ts'
import { TranslateBloc } from '../blocs/TranslateBloc.ts'
import type { UserBloc } from '../blocs/UserBloc.ts'

/** The blocs that live as long as the app. All others are made by their page's route. */
export interface AppBlocs {
  readonly settings: AppSettingBloc
  readonly user: UserBloc
  readonly connection: ConnectionBloc
  readonly root: RootBloc
}

const learningChanges = new LearningChanges()
const staleSections = new StaleSections()

/** The home page names boxes too, and how much of them is known. */
const onWordChange = () => {
  learningChanges.addOfWord()
  staleSections.add('last_activity')
}
const onLearningChange = () => {
  learningChanges.add()
  staleSections.add('last_activity')
}

/** What several pages share of the same things that belong to the user. */
const records = {
  marks: new MediaMarks(),
  boxes: new Boxes(onLearningChange),
  categories: new Categories(onLearningChange),
  words: new Words(onWordChange),
  comments: new SharedRecords<CommentMarks>(),
  learningChanges,
  playlists: new Playlists(),
  controlCenter: new NotificationControlCenterBloc(),
  notifications: new NotificationBloc(),
  sounds: new SoundSettingBloc(),
  staleSections,
  translate: new TranslateBloc(),
}
records.marks.onSubscription = () => staleSections.add('subscribed_content')
records.words.onAdded = onLearningChange
records.translate.onWordAdded = onLearningChange
records.boxes.onPlayerChange = () => staleSections.add('everything')

let blocs = records as AppBlocs & typeof records

/** Called when the app starts, and by tests that put others in their place. */
export const installAppBlocs = (made: AppBlocs): void => {
  blocs = { ...records, ...made }
}

export const locator = () => blocs

/** At sign-out: the next one to sign in may be somebody else. */
export function forgetUserRecords(): void {
  for (const each of Object.values(records)) each.clear()
}

import { NotificationSettingModel } from 'shared/models/NotificationSetting.ts'
import { Photo } from 'shared/models/Photo.ts'
import { BankInfo, User } from 'shared/models/User.ts'

/** Of everybody who has saved none of their own. */
export const usualSettings = NotificationSettingModel.create({
  event_base: true,
  reminder: true,
  channel_subscribe: true,
  series_subscribe: true,
  movie_subscribe: true,
  reminder_notification: true,
  daily_goal: 'casual',
  repeated_on: ['saturday', 'monday', 'wednesday'],
  reminder_time: '20:00',
  intensity: 'normal',
})

/** Who a user is, and how they like to be reminded. */
export class Profile {
  user: User
  settings = usualSettings

  constructor(user: User) {
    this.user = user
  }

  change(changes: Parameters<typeof User.copyWith>[1]): void {
    this.user = User.copyWith(this.user, changes)
  }

  /** As the account's owner gets it. Writer and reader of the record differ: it is written for requests. */
  get json() {
    const { avatar, bank_info, gender, goal } = this.user
    return {
      ...User.toJson(this.user),
      is_complete: Boolean(gender && goal?.length),
      avatar: avatar && [Photo.toJson(avatar)],
      bank_info: bank_info && BankInfo.toJson(bank_info),
    }
  }

  /** As everybody may see it. */
  get publicJson() {
    const { id, username, fullname, avatar } = this.user
    return { id, username, fullname, avatar: avatar && [Photo.toJson(avatar)] }
  }
}

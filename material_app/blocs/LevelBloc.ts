import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { EnglishLevel } from 'shared/models/Leitner.ts'
import { User } from 'shared/models/User.ts'
import { locator } from '../utils/locator.ts'

/** The level of the signed-in user, while they choose another one. */
export class LevelBloc extends Bloc {
  selectedLevel: EnglishLevel = EnglishLevel.fromText(locator().user.user?.level) ?? 'beginner'
  readonly lacksAnswer = false

  answer({ selectedLevel }: { selectedLevel: EnglishLevel }): void {
    this.selectedLevel = selectedLevel
    this.notifyChanged()
  }

  /** False: the account still has its old level. */
  async updateLevel(): Promise<boolean> {
    const change = User.create({ level: this.selectedLevel })
    const outcome = await this.during('loading', this.write(Bloc.mainDataManager.updateProfile(change)))
    if (outcome.kind !== 'done') return false
    if (outcome.data) await locator().user.setUser(outcome.data)
    return true
  }
}

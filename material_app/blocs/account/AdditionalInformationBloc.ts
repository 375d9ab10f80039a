import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { EnglishLevel } from 'shared/models/Leitner.ts'
import { User } from 'shared/models/User.ts'
import { trimmed } from 'shared/utils/texts.ts'
import { Gender, StudyGoal } from '../../models/ProfileAnswers.ts'
import { heldStates } from '../../router/heldStates.ts'
import { pageStack } from '../../router/navigation.ts'
import { takeDestination } from '../../router/remembered.ts'
import { locator } from '../../start/locator.ts'

/** Each stage ends with its answers being saved. */
type AdditionalInfoType = 'necessary' | 'level'

/** The questions of the necessary stage, one on each step. */
export const necessarySteps = ['fullName', 'gender', 'studyGoals'] as const

export const shortestName = 3

const heldName = 'first questions'

/** What a new user tells about themselves before the home page opens. */
export class AdditionalInformationBloc extends Bloc {
  additionalInfoType: AdditionalInfoType = 'necessary'
  /** Kept beside `entries`: the last question still shows while it fades, when those are gone already. */
  additionalInfoStep = 0
  /** Set once Continue was pressed while something was missing. */
  showValidationErrors = false
  fullName = ''
  selectedGender: Gender | undefined
  /** In the order of choosing. */
  studyGoals: readonly StudyGoal[] = []
  selectedLevel: EnglishLevel | undefined
  /** Each question after the first has an entry of its own, so that the way back leads through them. */
  private entries: readonly string[] = []

  constructor() {
    super()
    const { user } = locator().user
    if (user?.is_complete) {
      // Loaded anew at its last question, the page goes on there. The earlier answers are sent once more with that one.
      this.additionalInfoType = 'level'
      this.selectedGender = Gender.fromText(user.gender)
      this.studyGoals = (user.goal ?? []).flatMap(goal => StudyGoal.fromText(goal) ?? [])
    }
    const { id } = user ?? {}
    const before = heldStates.before({ id }, heldName) as AdditionalInformationBloc['progress'] | undefined
    if (before) this.goOnFrom(before)
    // For the user, not for the page: whatever closes it, such as an update, leads back here.
    this.subscribe(() => heldStates.keep(id, { [heldName]: this.progress }))
  }

  /** The question of the necessary stage that is on the screen. */
  get necessaryStep(): (typeof necessarySteps)[number] {
    return necessarySteps[this.additionalInfoStep] ?? 'fullName'
  }

  /** Continue was pressed without an answer that will do. */
  get lacksAnswer(): boolean {
    return this.showValidationErrors && !this.isAnswered()
  }

  answer(answers: Partial<Pick<this, 'fullName' | 'selectedGender' | 'selectedLevel'>>): void {
    Object.assign(this, answers)
    this.notifyChanged()
  }

  toggleStudyGoal(goal: StudyGoal): void {
    const { studyGoals } = this
    this.studyGoals = studyGoals.includes(goal) ? studyGoals.filter(each => each !== goal) : [...studyGoals, goal]
    this.notifyChanged()
  }

  goBackTo(step: number): void {
    if (step >= this.additionalInfoStep || this.loading) return
    this.show({ additionalInfoStep: step })
    this.leaveEntries(step)
  }

  async goOn(): Promise<void> {
    if (this.loading) return
    const { additionalInfoType, additionalInfoStep, fullName, selectedLevel } = this
    if (!this.isAnswered()) {
      this.showValidationErrors = true
      this.notifyChanged()
    } else if (additionalInfoType === 'level') {
      if (!(await this.save({ level: selectedLevel }))) return
      heldStates.keep(locator().user.user?.id, { [heldName]: undefined })
      await pageStack().restart(takeDestination())
    } else if (additionalInfoStep < necessarySteps.length - 1) {
      void this.openNextStep()
    } else if (await this.save({ fullname: fullName })) {
      this.show({ additionalInfoType: 'level' })
      this.leaveEntries(0)
    }
  }

  private get progress() {
    const { additionalInfoType, fullName, selectedGender, studyGoals, selectedLevel, entries } = this
    return {
      answers: { additionalInfoType, fullName, selectedGender, studyGoals, selectedLevel },
      steps: entries.length,
    }
  }

  private goOnFrom({ answers, steps }: typeof this.progress): void {
    Object.assign(this, answers)
    // The entries from before the reload close by themselves, like those of sheets that are gone: here are new ones.
    for (let step = 0; step < steps; step++) void this.openNextStep()
  }

  private async openNextStep(): Promise<void> {
    const id = crypto.randomUUID()
    this.entries = [...this.entries, id]
    this.show({ additionalInfoStep: this.entries.length })
    await pageStack().openOverlay(id)
    if (!this.entries.includes(id)) return
    this.entries = this.entries.filter(each => each !== id)
    this.show({ additionalInfoStep: this.entries.length })
  }

  /** Closes all entries but the first `count`. */
  private leaveEntries(count: number): void {
    const left = this.entries.slice(count)
    this.entries = this.entries.slice(0, count)
    for (const id of left.toReversed()) void pageStack().closeOverlay(id)
  }

  private show(place: Partial<Pick<this, 'additionalInfoType' | 'additionalInfoStep'>>): void {
    Object.assign(this, place, { showValidationErrors: false })
    this.notifyChanged()
  }

  private isAnswered(): boolean {
    switch (this.additionalInfoType === 'level' ? 'level' : this.necessaryStep) {
      case 'fullName':
        return trimmed(this.fullName).length >= shortestName
      case 'gender':
        return this.selectedGender !== undefined
      case 'studyGoals':
        return this.studyGoals.length > 0
      case 'level':
        return this.selectedLevel !== undefined
    }
  }

  private async save(own: Partial<User>): Promise<boolean> {
    const gender = this.selectedGender && Gender.wireText(this.selectedGender)
    const user = User.create({ ...own, gender, goal: this.studyGoals })
    const outcome = await this.during('loading', this.write(Bloc.mainDataManager.updateProfile(user)))
    if (outcome.kind !== 'done') return false
    // The answer may hold nothing of the account: what was sent counts then.
    await locator().user.setUser(User.copyWith(outcome.data ?? User.create(), { is_complete: true }), user)
    // Somebody else may have signed in meanwhile.
    return !this.disposed
  }
}

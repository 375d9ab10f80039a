import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { outcomeOf } from 'shared/blocs/bloc/Outcome.ts'
import { dailyGoalMinutes } from 'shared/models/NotificationSetting.ts'

/** How long the user wants to practise each day, in seconds. Nothing when it can't be found out. */
export async function dailyGoal(): Promise<number | undefined> {
  const outcome = await outcomeOf(Bloc.mainDataManager.getNotificationSettings({ waits: false }))
  if (outcome.kind === 'failed') Bloc.reportException(outcome.failure)
  return outcome.kind === 'done' && outcome.data ? dailyGoalMinutes(outcome.data) * 60 : undefined
}

import { stageTracker } from 'material_app/blocs/affiliate/affiliateAnswers.ts'
import { reachedChest } from 'material_app/models/chests.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useEffect, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import styles from './AffiliateGreeting.module.css'
import { useMoneyText } from './useMoneyText.ts'

/** Where it can't be read what the user has earned. In toman. */
const usualReward = 100_000

/** The money in the chest that the user has just reached. */
export function ReachedReward() {
  const money = useMoneyText()
  const answer = usePageBloc(stageTracker, 'reached reward')
  // The page below outlives the greeting, and the next one is about another chest. Effects run again when it comes back:
  // the money may be taken by then.
  const hasBegun = useRef(false)
  useEffect(() => {
    void (hasBegun.current ? answer.load({ quiet: true }) : answer.begin())
    hasBegun.current = true
  }, [answer])
  const amount = useBloc(answer, ({ data, trouble }) =>
    data ? (reachedChest(data)?.reward ?? 0) : trouble && usualReward,
  )
  // The money was taken already, or nobody says how much it is.
  if (amount === 0) return null
  return <p className={styles.amount}>{amount && money(amount)}</p>
}

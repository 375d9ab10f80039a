/*
 * Shows two foldable sums of an affiliate, money paid and money requested, each with counts by
 * gold, silver and bronze. One bloc loads both, with a skeleton in their place until data arrives.
 * While any money is on its way, the user's bank details are looked at too, and a user without
 * them is led to the settings tab.
 */
import { rewardStats } from 'material_app/blocs/affiliate/affiliateAnswers.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useLanguage } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { AffiliatePaidStats } from 'shared/models/Affiliate.ts'
import { useMoneyText } from '../../components/Affiliate/useMoneyText.ts'
import { type RewardTextKey, useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { useReadAgain } from '../../components/Lists/useReadAgain.ts'
import { SkeletonContent } from '../../components/Loading/SkeletonContent.tsx'
import { useShowTab } from '../../components/Pages/TabbedPage.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { Bar } from '../../components/Skeletons/pieces.tsx'
import { AnimatedSize } from '../../components/Transitions/AnimatedSize.tsx'
import styles from './AffiliateCashedDrawer.module.css'
import { FoldOut } from './FoldOut.tsx'

/** How much money was paid, and how much is on its way. */
export function AffiliateCashedDrawer() {
  // The key names this bloc among those of the page, so that it can be told apart from others kept
  // there.
  const stats = usePageBloc(rewardStats, 'money')
  // Reading again is quiet, like the reading of the user below it.
  useReadAgain(stats, () => stats.load({ quiet: true }))
  // The bank card may have been given on another device.
  useEffect(() => void locator().user.getUser({ quiet: true }), [])
  // The content is built even while the skeleton shows, so each look into "data" must bear
  // undefined. The hint about the card appears if any figure of the request is not zero: with a
  // total of 0 but a "gold_count" of 1 it is still shown. A missing or all-zero request shows
  // none.
  return (
    <AnswerPart answer={stats} isPartOfList>
      {data => (
        <AnimatedSize duration={370}>
          <div className={styles.drawer}>
            <SkeletonContent isLoading={!data} skeleton={<AffiliateCashedDrawerSkeleton />}>
              <AffiliateCashedDrawerItem title="cashed_out" stats={data?.paid} />
              <AffiliateCashedDrawerItem title="will_cash_out" stats={data?.request_payment} />
              {Object.values(data?.request_payment ?? {}).some(Boolean) && <CardToAdd />}
            </SkeletonContent>
          </div>
        </AnimatedSize>
      )}
    </AnswerPart>
  )
}

/**
 * The figures may be missing as a whole, while loading, or one by one, and each case is shown
 * differently from a zero.
 */
interface ItemProps {
  title: RewardTextKey
  stats: Partial<AffiliatePaidStats> | undefined
}

/**
 * The default turns missing figures into an empty object, so the reads below need no further
 * checks.
 */
function AffiliateCashedDrawerItem({ title, stats = {} }: ItemProps) {
  const text = useRewardText()
  const language = useLanguage()
  const money = useMoneyText()
  // Compared with undefined rather than tested for truth, so a sum of 0 is shown as money and only
  // an unknown one is left out.
  const { total_amount } = stats
  // Each metal is both a text key and the start of a field name: "gold" reads "gold_count". A
  // count of 0 is written as a number in the user's language, a missing one as "--".
  return (
    <div className={styles.item}>
      <FoldOut
        className={styles.head}
        head={isExpanded => (
          <>
            <span>
              <strong>{text(title)}</strong>
              {total_amount !== undefined && <span className={styles.amount}>{money(total_amount)}</span>}
            </span>
            <More isExpanded={isExpanded} />
          </>
        )}
      >
        <dl className={styles.counts}>
          {(['gold', 'silver', 'bronze'] as const).map(type => (
            <div key={type} className={styles.count}>
              <dt>{text(type)}</dt>
              <dd>{stats[`${type}_count`]?.toLocaleString(language) ?? '--'}</dd>
            </div>
          ))}
        </dl>
      </FoldOut>
    </div>
  )
}

/** Money on its way gets nowhere without a card. */
function CardToAdd() {
  const text = useRewardText()
  const showTab = useShowTab()
  // Read from the shared user bloc, which the drawer asks to refresh on opening. A card added
  // elsewhere thus makes the hint go away once the user has arrived.
  const hasCard = useBloc(locator().user, ({ user }) => Boolean(user?.bank_info))
  if (hasCard) return null
  return (
    <div className={styles.toAdd}>
      <p>{text('payout_needs_card')}</p>
      <OutlineButtonTavikComponent label={text('add_iban_card')} onPressed={() => showTab('settings')} />
    </div>
  )
}

/**
 * Only shows the state and takes no press itself, so the skeleton can use it too. "data-open" is
 * left out entirely when closed, because React drops undefined attributes; "false" would still be
 * written and match a style that asks for its presence.
 */
function More({ isExpanded }: { isExpanded: boolean }) {
  return (
    <span className={styles.more} data-open={isExpanded || undefined}>
      {useRewardText()(isExpanded ? 'less' : 'more')}
      <CustomAssetPicture asset="ic_arrow_down" />
    </span>
  )
}

/** The drawer as it will be, with its first part open. */
function AffiliateCashedDrawerSkeleton() {
  // Repeats the titles and class names of the real items, so that little moves when the data
  // comes. Only the counts are bars, as they alone depend on it, and the whole is hidden from
  // screen readers.
  const text = useRewardText()
  return (
    <div aria-hidden="true" className={styles.waiting}>
      <div className={styles.item}>
        <div className={styles.head}>
          <strong>{text('cashed_out')}</strong>
          <More isExpanded />
        </div>
        <div className={styles.counts}>
          {['gold', 'silver', 'bronze'].map(type => (
            <div key={type} className={styles.count}>
              <Bar width="51px" />
              <Bar width="50px" />
            </div>
          ))}
        </div>
      </div>
      <div className={styles.item}>
        <div className={styles.head}>
          <strong>{text('will_cash_out')}</strong>
          <More isExpanded={false} />
        </div>
      </div>
    </div>
  )
}

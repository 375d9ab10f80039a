/*
 * Turns a notification of the affiliate programme into a sheet with a title, a text, a scene and
 * one or two buttons. The action of the notification picks an entry from a table, which holds the
 * picture and the ways to go on; an action without an entry renders nothing. Entries without a
 * picture show the reached reward and the coin animation instead. Pressing a button closes the
 * sheet first if its way says so, then follows that way to an invitation or to a tab of the
 * dashboard.
 */
import friendsTogether from 'material_app/assets/Images/img_affiliate_boost_engagement.svg'
import friendInvited from 'material_app/assets/Images/img_affiliate_invite_earn.svg'
import friendWithChest from 'material_app/assets/Images/img_affiliate_watch_learn_rewards.svg'
import { locator } from 'material_app/start/locator.ts'
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { type TextKey, useLanguage } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import { Heading } from 'react-aria-components'
import {
  type NotificationActionType,
  type NotificationDataModel,
  notificationBody,
  notificationTitle,
} from 'shared/models/Notification.ts'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { useCloseSheet } from '../Sheets/useCloseSheet.ts'
import { AffiliateCongratsAnimation } from './AffiliateCongratsAnimation.tsx'
import styles from './AffiliateGreeting.module.css'
import { inviteFriends } from './inviteFriends.ts'
import { openDashboard } from './openDashboard.ts'
import { ReachedReward } from './ReachedReward.tsx'
import { type RewardTextKey, useRewardText } from './useRewardText.ts'

interface Way {
  readonly label: RewardTextKey | TextKey
  readonly act: () => void
  /** The greeting has said all: who comes back does not find it again. */
  readonly closes?: boolean
}

interface Greeting {
  /** Without one it is about a reward. */
  readonly picture?: string
  /**
   * The tuple demands a first way, so the filled button is there for any greeting. The outlined
   * one appears only with a second.
   */
  readonly ways: readonly [first: Way, second?: Way]
}

const invite = (label: Way['label']): Way => ({ label, act: () => void inviteFriends() })

/**
 * Shared by two greetings. One spreads it into a copy to add `closes`, which leaves this object as
 * it is.
 */
const seeRewards: Way = { label: 'go_to_dashboard', act: () => openDashboard('stages') }

/** Where the card is known already, only the request for the money is missing. */
const getMoney: Way = {
  label: 'get_money',
  // Looked up at the press, not when the table is built, so a card that `getUser` brought in
  // meanwhile leads to the chests.
  act: () => openDashboard(locator().user.user?.bank_info ? 'stages' : 'card'),
}

/** By the action of the notification. */
const greetings: { readonly [action in NotificationActionType]?: Greeting } = {
  affiliate_friend_connect: {
    picture: friendInvited,
    ways: [invite('invite_link'), { ...seeRewards, closes: true }],
  },
  affiliate_friend_active: {
    picture: friendWithChest,
    ways: [{ label: 'add_iban_card', act: () => openDashboard('card') }, seeRewards],
  },
  affiliate_user_stage_up: { ways: [invite('invite_link'), getMoney] },
  affiliate_friend_reach_point: { picture: friendsTogether, ways: [invite('invite_friends_and_get_money')] },
}

/** Tells those who tapped one of its notifications how the affiliate programme goes for them. */
export default function AffiliateGreeting({ data }: { data: NotificationDataModel }) {
  const text = useRewardText()
  const isEnglish = useLanguage() === 'en'
  const close = useCloseSheet()
  // A notification without an action falls back to 'none', which has no entry in the table.
  const greeting = greetings[data.action ?? 'none']
  // Compares by identity: an entry has to hold `getMoney` itself. A spread copy of it would not be
  // found, and the user would not be fetched anew.
  const needsCard = greeting?.ways.includes(getMoney)
  // The user is fetched when the sheet opens, to be known by the time of the press. Until the
  // answer is there, the button goes by what this device knows.
  useEffect(() => {
    // It may have been given on another device.
    if (needsCard) void locator().user.getUser({ quiet: true })
  }, [needsCard])
  // Stands below the hooks, since React needs them to run in the same order at each render.
  if (!greeting) return null
  const { picture, ways } = greeting
  // Title and body may be in another language than the page, so their direction is told from their
  // own words.
  const title = notificationTitle(data, isEnglish)
  const body = notificationBody(data, isEnglish)
  const [first, second] = ways
  const take = ({ closes, act }: Way) => {
    // Closing comes before acting, so that a way that opens a page doesn't leave the greeting
    // behind it.
    if (closes) close()
    act()
  }
  return (
    <div className={styles.sheet}>
      <span className={styles.close}>
        <TapTavikComponent onTap={close}>{text('close')}</TapTavikComponent>
      </span>
      <Heading slot="title" dir={textDirectionOfText(title)} className={styles.title} data-private>
        {title}
      </Heading>
      {!picture && <ReachedReward />}
      <p dir={textDirectionOfText(body)} className={styles.body} data-private>
        {body}
      </p>
      <div className={styles.scene}>
        {picture ? <img src={picture} alt="" className={styles.picture} /> : <AffiliateCongratsAnimation />}
      </div>
      <ButtonPair height={48}>
        <ElevatedButtonTavikComponent label={text(first.label)} onPressed={() => take(first)} />
        {second && <OutlineButtonTavikComponent label={text(second.label)} onPressed={() => take(second)} />}
      </ButtonPair>
    </div>
  )
}

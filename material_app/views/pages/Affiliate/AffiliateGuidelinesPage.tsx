/*
 * Lays out the guidelines as one fixed article: a welcome, what the programme is, numbered steps
 * with pictures, and questions that fold out. Nothing is loaded but the texts and the bundled
 * pictures. Steps and questions are drawn from short constant lists whose entries also form the
 * text keys.
 */
import boost from 'material_app/assets/Images/img_affiliate_boost_engagement.svg'
import invite from 'material_app/assets/Images/img_affiliate_invite_earn.svg'
import rewards from 'material_app/assets/Images/img_affiliate_watch_learn_rewards.svg'
import whatIs from 'material_app/assets/Images/img_affiliate_what_is.svg'
import { useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import styles from './AffiliateGuidelinesPage.module.css'
import { FoldOut } from './FoldOut.tsx'

/**
 * The order here is the numbering on the page. The const assertion keeps the names literal, so
 * that a key built from one, such as 'affiliate_invite_earn_description', can still be checked
 * against the known texts; a new step needs both its name and its description there.
 */
const steps = [
  { name: 'affiliate_invite_earn', picture: invite },
  { name: 'affiliate_boost_engagement', picture: boost },
  { name: 'affiliate_watch_learn_rewards', picture: rewards },
] as const

/** What the affiliate programme is, and how it works. */
export default function AffiliateGuidelinesPage() {
  const text = useRewardText()
  // The pictures have an empty alt because the words beside them carry the meaning, and screen
  // readers then pass them over. Questions are built by number: 2 joins 'affiliate_questions2' to
  // 'affiliate_answer2', so a further question needs both texts as well as its number in the list.
  return (
    <SliverPage title={text('affiliate_guidelines')} actions={[]}>
      <article className={styles.page}>
        <p className={styles.welcome}>{text('affiliate_welcome')}</p>
        <h2 className={styles.title}>{text('affiliate_what_is_question')}</h2>
        <p>{text('affiliate_what_is')}</p>
        <img src={whatIs} alt="" width={155} height={147} className={styles.picture} />
        <h2 className={styles.title}>{text('affiliate_how_work')}</h2>
        <ol className={styles.steps}>
          {steps.map(({ name, picture }) => (
            <li key={name} className={styles.step}>
              <img src={picture} alt="" width={155} height={147} />
              <div>
                <h3 className={styles.name}>{text(name)}</h3>
                <p>{text(`${name}_description`)}</p>
              </div>
            </li>
          ))}
        </ol>
        <h2 className={styles.questions}>{text('affiliate_questions_title')}</h2>
        {([1, 2, 3] as const).map(number => (
          <div key={number} className={styles.question}>
            <FoldOut
              className={styles.head}
              head={() => (
                <>
                  {text(`affiliate_questions${number}`)}
                  <span className={styles.sign} />
                </>
              )}
            >
              <p className={styles.answer}>{text(`affiliate_answer${number}`)}</p>
            </FoldOut>
          </div>
        ))}
      </article>
    </SliverPage>
  )
}

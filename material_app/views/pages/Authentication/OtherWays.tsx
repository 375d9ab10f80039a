import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { AuthBloc } from '../../../blocs/AuthBloc.ts'
import { PostHogAnalyticsEventRepository } from '../../../repositories/PostHogAnalyticsEventRepository.ts'
import { offersGoogleSignIn } from '../../../utils/googleSignIn.ts'
import { useText } from '../../../utils/texts.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import styles from './OtherWays.module.css'

/** The sign-in with Google, and what the user agrees to. On phones it makes room for the keyboard. */
export function OtherWays({ auth }: { auth: AuthBloc }) {
  const text = useText()
  const isAskingGoogle = useBloc(auth, bloc => bloc.isAskingGoogle)
  const signIn = () => {
    PostHogAnalyticsEventRepository.logEvent('onGoogleLoginTap', { source: 'login_form' })
    auth.startGoogleSignIn()
  }
  return (
    <div className={styles.ways}>
      {offersGoogleSignIn() && (
        <>
          <p className={styles.divider}>{text('sign_in_with')}</p>
          <TapTavikComponent onTap={signIn} isLoading={isAskingGoogle} semanticLabel="Google" className={styles.google}>
            <GoogleBadge />
          </TapTavikComponent>
        </>
      )}
      <p className={styles.terms}>
        {text('policy_agreement_msg')}{' '}
        <TapTavikComponent
          href="/privacyPolicy"
          analyticsEvent="onTermsAndConditionsTap"
          className={styles.link}
          borderRadius={4}
        >
          {text('policy_hyperlink_msg')}
        </TapTavikComponent>{' '}
        {text('policy_agreement_end')}
      </p>
    </div>
  )
}

const GoogleBadge = () => (
  <svg viewBox="0 0 24 24" width={32} height={32} role="presentation">
    <path fill="#4285f4" d="M22 12.2c0-.7-.1-1.4-.2-2H12v3.9h5.6a4.8 4.8 0 0 1-2 3.1v2.6h3.3A10 10 0 0 0 22 12.2z" />
    <path
      fill="#34a853"
      d="M12 22.400a9.800 9.800 0 0 0 6.900-2.600l-3.300-2.600a6.200 6.200 0 0 1-9.300-3.200H2.900v2.700A10.400 10.400 0 0 0 12 22.400z"
    />
    <path fill="#fbbc05" d="M6.300 14a6.200 6.200 0 0 1 0-4V7.300H2.900a10.400 10.400 0 0 0 0 9.400z" />
    <path
      fill="#ea4335"
      d="M12 5.700a5.600 5.600 0 0 1 4 1.600l2.900-3A10 10 0 0 0 2.900 7.300L6.300 10A6.200 6.200 0 0 1 12 5.700z"
    />
  </svg>
)

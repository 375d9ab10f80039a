/*
 * Shows the Google button, where it is offered, and below it the terms, which are always there.
 * The bloc comes from the parent page: this component only starts the sign-in and reads
 * `isAskingGoogle` from the same bloc for its loading state. The outcome is not handled here.
 */
import type { AuthBloc } from 'material_app/blocs/account/AuthBloc.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { offersGoogleSignIn, prepareGoogleSignIn } from 'material_app/utils/googleSignIn.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import styles from './OtherWays.module.css'
import { TextDivider } from './TextDivider.tsx'

/** The sign-in with Google, and what the user agrees to. On phones it makes room for the keyboard. */
export function OtherWays({ auth }: { auth: AuthBloc }) {
  const text = useText()
  const isAskingGoogle = useBloc(auth, bloc => bloc.isAskingGoogle)
  // Runs after mounting, ahead of a press on the button. The function is itself the effect, so if
  // it returned a function, React would call that one on unmounting.
  useEffect(prepareGoogleSignIn, [])
  // The tap is logged before the sign-in starts, so it counts however the attempt ends. Nothing is
  // awaited: progress comes back through the bloc.
  const signIn = () => {
    PostHogAnalyticsEventRepository.logEvent('onGoogleLoginTap', { source: 'login_form' })
    auth.startGoogleSignIn()
  }
  return (
    <div className={styles.ways}>
      {offersGoogleSignIn() && (
        <>
          <TextDivider text={text('sign_in_with')} />
          <TapTavikComponent onTap={signIn} isLoading={isAskingGoogle} semanticLabel="Google" className={styles.google}>
            <GoogleBadge />
          </TapTavikComponent>
        </>
      )}
      <p className={styles.terms}>
        {text('policy_agreement_msg')}{' '}
        <TapTavikComponent
          href="/privacyPolicy"
          analyticsEvent={['onTermsAndConditionsTap']}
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

/**
 * Drawn inline in four coloured paths, on a grid of 24 units shown at 32 pixels. It is hidden from
 * screen readers because the button around it already has the name "Google".
 */
const GoogleBadge = () => (
  <svg viewBox="0 0 24 24" width={32} height={32} aria-hidden="true">
    <path fill="#4285f4" d="M22 12.2c0-.7-.1-1.4-.2-2H12v3.9h5.6a4.8 4.8 0 0 1-2 3.1v2.6h3.3A10 10 0 0 0 22 12.2z" />
    <path
      fill="#34a853"
      d="M12 22.4a9.8 9.8 0 0 0 6.9-2.6l-3.3-2.6a6.2 6.2 0 0 1-9.3-3.2H2.9v2.7A10.4 10.4 0 0 0 12 22.4z"
    />
    <path fill="#fbbc05" d="M6.3 14a6.2 6.2 0 0 1 0-4V7.3H2.9a10.4 10.4 0 0 0 0 9.4z" />
    <path fill="#ea4335" d="M12 5.7a5.6 5.6 0 0 1 4 1.6l2.9-3A10 10 0 0 0 2.9 7.3L6.3 10A6.2 6.2 0 0 1 12 5.7z" />
  </svg>
)

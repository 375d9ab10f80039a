/*
 * Shows what is about to be shared and a list of ways to share it, all fed by one
 * `SharableItemBloc`. While the bloc is loading there is only a spinner; after that `Preview` and
 * `Targets` each select the values they need from it. Both can copy through `copied`, which leaves
 * the result in the bloc, so the icon, the label and the spoken status change together. Targets
 * that are used get logged, and those with an address are opened by a link or through
 * `launchExternalUrl`.
 */
import type { SharableItemBloc } from 'material_app/blocs/social/SharableItemBloc.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { launchExternalUrl, leadsOutside } from 'material_app/utils/launchExternalUrl.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { cutText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { translate, useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { VisuallyHidden } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { showMessageSnackBar } from '../Banners/SnackBar.tsx'
import { Pressable } from '../Buttons/Pressable.tsx'
import { ListTrouble } from '../Lists/ListTrouble.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { CustomNetworkImage } from '../Pictures/CustomNetworkImage.tsx'
import { LeitnerPlaceHolder } from '../PlaceHolder/LeitnerPlaceHolder.tsx'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import styles from './ShareSheet.module.css'
import { SocialIcon } from './SocialIcon.tsx'
import { shareTargets, smsLink } from './shareTargets.ts'

interface Props {
  bloc: SharableItemBloc
  /** Closes the sheet around it, where it shows inside another one. */
  onClose?: () => void
}

/** Passes something on to others: what they will see, and the ways to them. */
export function ShareSheet({ bloc, onClose }: Props) {
  const text = useText()
  // `isCopied` is needed here only for the hidden status line, which is there before its text so
  // that screen readers announce the change.
  const [loading, isCopied] = useBloc(bloc, ({ loading, isCopied }) => [loading, isCopied] as const)
  return (
    <TitledSheet title={text('share_msg')} onClose={onClose} className={onClose && styles.inside}>
      {loading ? (
        <div className={styles.waiting}>
          <LoadingWidget />
        </div>
      ) : (
        <div className={styles.content}>
          <Preview bloc={bloc} />
          <Targets bloc={bloc} />
          <VisuallyHidden role="status">{isCopied && text('copied')}</VisuallyHidden>
        </div>
      )}
    </TitledSheet>
  )
}

/** Gives whether it lies in the clipboard now; the user is told when it doesn't. */
async function copied(bloc: SharableItemBloc): Promise<boolean> {
  await bloc.copy()
  // The outcome is read from the bloc after the wait, as `copy` gives none back here. Success
  // needs no message, since the sheet itself shows it.
  if (!bloc.isCopied) showMessageSnackBar(translate('link_copy_failed'))
  return bloc.isCopied
}

function Preview({ bloc }: { bloc: SharableItemBloc }) {
  const text = useText()
  const { kind } = useScreen()
  // The link can be pressed only once there is a share text; until then it is plain text.
  const [link, shareText] = useBloc(bloc, ({ link, shareText }) => [link, shareText] as const)
  const { item, subtitle, photos, isUserBox = false } = bloc.sharable
  // An item without a `leitner_id` gets no drawn placeholder, and `shared` doesn't log it. The
  // test is against undefined, so an id of 0 counts.
  const { leitner_id, title = '' } = item
  return (
    <div className={styles.preview}>
      <CustomNetworkImage
        url={photoUrlForRatio(photos, 'vertical', kind)}
        ratioType="vertical"
        width={72}
        placeholderChild={
          leitner_id !== undefined && (
            <LeitnerPlaceHolder colorIndex={leitner_id} isUserBox={isUserBox} title={title} fontSize={10} />
          )
        }
      />
      <div className={styles.facts}>
        <strong {...cutText(title)} className={styles.name} data-private>
          {title}
        </strong>
        {subtitle && <bdi dir={textDirectionOfText(subtitle)}>{subtitle}</bdi>}
        <span className={styles.slang}>{text('share_slang')}</span>
        {shareText ? (
          <Pressable onPress={() => void copied(bloc)} className={styles.link}>
            {link}
          </Pressable>
        ) : (
          <bdi className={styles.link}>{link}</bdi>
        )}
      </div>
    </div>
  )
}

/**
 * Lists the ways to share: copying, the entries of `shareTargets`, text messages where the main
 * pointer is a finger, and the system's own share menu where the browser has one.
 */
function Targets({ bloc }: { bloc: SharableItemBloc }) {
  const text = useText()
  const { shareText, link, isCopied, trouble } = useBloc(bloc, ({ shareText, link, isCopied, trouble }) => ({
    shareText,
    link,
    isCopied,
    trouble,
  }))
  // Takes the place of the whole list, because each way needs the share text. Retrying fetches
  // just that text.
  if (trouble) return <ListTrouble trouble={trouble} onRetry={() => bloc.fetchShareText()} />

  const { leitner_id } = bloc.sharable.item
  // Logs which way was taken. Copying and the system menu call it after they have succeeded;
  // targets with an address call it at the tap, since nothing comes back from them.
  const shared = (platform: string) => {
    if (leitner_id === undefined) return
    PostHogAnalyticsEventRepository.logEvent('ShareCompleted', { content_id: String(leitner_id), platform })
  }
  const copy = async () => {
    // A failed copy isn't logged; `copied` has told the user already. The link in the preview
    // copies too, but without logging.
    if (await copied(bloc)) shared('copy')
  }
  const showMore = async () => {
    try {
      // Called straight from the tap, because browsers allow sharing only as the answer to a
      // user's action. It rejects when the menu is dismissed, which skips the logging below.
      await navigator.share({ text: shareText })
      shared('more')
    } catch {
      // The user has turned away.
    }
  }
  return (
    <ul className={styles.targets} tabIndex={-1}>
      <Target
        icon={<CustomAssetPicture asset={isCopied ? 'ic_single_accept' : 'ic_copy'} />}
        label={text(isCopied ? 'copied' : 'copy')}
        onTap={copy}
      />
      {shareTargets.map(({ name, href }) => (
        <Target
          key={name}
          icon={<SocialIcon name={name} />}
          label={text(name)}
          href={href({ text: shareText, link })}
          onTap={() => shared(name)}
        />
      ))}
      {matchMedia('(pointer: coarse)').matches && (
        <Target
          icon={<CustomAssetPicture asset="ic_message" />}
          label={text('messages')}
          href={smsLink(shareText)}
          onTap={() => shared('messages')}
        />
      )}
      {'share' in navigator && (
        <Target icon={<CustomAssetPicture asset="ic_more" />} label={text('more')} onTap={showMore} />
      )}
    </ul>
  )
}

interface TargetProps {
  icon: ReactNode
  label: string
  /** Outside the app. */
  href?: string
  /**
   * For a target with an address this runs besides the opening; for one without, it is the whole
   * action.
   */
  onTap: () => void
}

/** What leads to a website is a button: filter lists would hide a link to social media. */
function Target({ icon, label, href, onTap }: TargetProps) {
  // Nothing is awaited before the launch: a browser may refuse to open a window that no longer
  // follows directly from a tap.
  const press = () => {
    onTap()
    if (href) void launchExternalUrl(href)
  }
  const face = (
    <>
      <span className={styles.icon}>{icon}</span>
      {label}
    </>
  )
  // An address for which `leadsOutside` is false stays a real link: the browser follows it, and
  // the click only runs `onTap`. Everything else, also a target without an address, goes through
  // `press`.
  return (
    <li>
      {href && !leadsOutside(href) ? (
        <a href={href} target="_blank" rel="noopener noreferrer" onClick={onTap} className={styles.target}>
          {face}
        </a>
      ) : (
        <Pressable onPress={press} className={styles.target}>
          {face}
        </Pressable>
      )}
    </li>
  )
}

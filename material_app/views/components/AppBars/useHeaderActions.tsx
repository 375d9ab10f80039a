import { features } from 'material_app/start/features.ts'
import { useText } from 'material_app/utils/texts.ts'
import { createElement, Fragment, type ReactNode } from 'react'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { actionWidth, HeaderAction } from './HeaderAction.tsx'
import type { HeaderProps } from './headerProps.ts'
import type { Header } from './useHeader.ts'

const endGap = 16

/** The right end of a header: the given actions or, after `first`, those that belong to its place. */
export function useHeaderActions(header: Header, { actions, headerKeys, onFeedback }: HeaderProps, first: ReactNode) {
  const text = useText()
  const ask = onFeedback ?? (() => features.giveFeedback('toolbarAction'))
  const logged = (action: string, run: () => unknown) => () => {
    header.log(action)
    run()
  }
  const feedback = currentEnvironment().feedbackEnabled && (
    <HeaderAction semanticLabel={text('feedback')} onPressed={logged('feedback', ask)}>
      <CustomAssetPicture asset="ic_report" />
    </HeaderAction>
  )
  const menu = (
    <HeaderAction id={headerKeys?.[2]} semanticLabel={text('menu')} onPressed={logged('menu', features.openMenu)}>
      <CustomAssetPicture asset="ic_category" />
    </HeaderAction>
  )
  const shown = actions ?? (header.isBranchRoot ? [first, feedback, menu] : [feedback]).filter(Boolean)
  return {
    // Handed over one by one: they have fixed places, and need no keys.
    content: createElement(Fragment, null, ...shown, actions ? null : <span style={{ width: endGap }} />),
    width: shown.length * actionWidth + (actions ? 0 : endGap),
  }
}

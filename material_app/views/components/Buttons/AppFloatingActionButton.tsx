/*
 * Puts round, icon-like buttons on top of `Pressable`. `FloatingButton` is the ready-made form
 * with an add icon and a translated name, and it works through `AppFloatingActionButton`, which
 * takes any content and passes its colour to the stylesheet as a custom property.
 */
import { useText } from 'material_app/utils/texts.ts'
import type { CSSProperties, ReactNode } from 'react'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { Pressable } from './Pressable.tsx'
import styles from './smallButtons.module.css'

interface Props {
  onPressed?: () => void
  semanticLabel: string
  backgroundColor?: string
  isLoading?: boolean
  children: ReactNode
}

export const AppFloatingActionButton = ({ onPressed, semanticLabel, backgroundColor, isLoading, children }: Props) => (
  <Pressable
    onPress={onPressed}
    semanticLabel={semanticLabel}
    isLoading={isLoading}
    loadingWidget={<LoadingWidget color="currentColor" />}
    className={styles.floating}
    style={{ '--button-background': backgroundColor } as CSSProperties}
  >
    {children}
  </Pressable>
)

interface FloatingButtonProps {
  onTap: () => void
  color?: string
  enabled?: boolean
  isLoading?: boolean
}

/** Adds something to the list under it. */
export function FloatingButton({ onTap, color, enabled = true, isLoading = false }: FloatingButtonProps) {
  // There is no `enabled` to hand on, so a button that is off loses its handler instead:
  // `Pressable` disables what has neither an `onPress` nor a running load.
  const text = useText()
  return (
    <AppFloatingActionButton
      onPressed={enabled ? onTap : undefined}
      semanticLabel={text('add')}
      backgroundColor={color}
      isLoading={isLoading}
    >
      <CustomAssetPicture asset="ic_add" />
    </AppFloatingActionButton>
  )
}

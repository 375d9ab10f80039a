import loginPicture from 'material_app/assets/Images/img_login.svg'
import logo from 'material_app/public/icon.svg?url'
import { useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { VisuallyHidden } from 'react-aria-components'
import styles from './AuthenticationFrame.module.css'

interface Props {
  /** What the page is for. It is only read out: everybody else sees it. */
  title?: string
  picture?: string
  /** The colour around the picture. */
  color?: string
  children: ReactNode
}

/** The picture behind the sign-in pages, with the form below it on phones and on a card on wider screens. */
export function AuthenticationFrame({ title, picture = loginPicture, color = '#f97c1c', children }: Props) {
  const text = useText()
  return (
    <main className={styles.frame} style={{ backgroundColor: color }}>
      <img src={picture} alt="" className={styles.picture} />
      <header className={styles.slogan}>
        <img src={logo} alt="Tavik" width={64} height={64} />
        <p className={styles.sloganText}>{text('app_slogan')}</p>
      </header>
      <div className={styles.card}>
        {title && <VisuallyHidden elementType="h1">{title}</VisuallyHidden>}
        {children}
      </div>
    </main>
  )
}

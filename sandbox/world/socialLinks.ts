/*
 * Lists the links to the app's other pages, each with a title in two languages and an icon. The
 * icons are short SVG drawings that become addresses while the module loads, so showing one needs
 * no picture file.
 */
import { iconUrl } from './pictures.ts'
import type { Texts } from './texts.ts'

interface SocialLink {
  readonly title: Texts
  /**
   * The mail entry holds a bare address without a scheme, the others a full web address.
   */
  readonly url: string
  readonly icon: string
}

/**
 * The stroke settings sit on the outer svg element and the shapes inherit them, so a drawing needs
 * only its geometry. The # of the colour is percent-encoded by iconUrl; left as it is, it would
 * start the fragment of the address.
 */
const drawn = (colour: string, drawing: string) =>
  iconUrl(`fill="none" stroke="${colour}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"`, drawing)

/** The app's pages elsewhere. Their addresses are reserved for examples and belong to nobody. */
export const socialLinks: readonly SocialLink[] = [
  {
    title: { en: 'Email', fa: 'ایمیل' },
    url: 'hello@tavik.example',
    icon: drawn('#176D60', '<rect x="3" y="5" width="18" height="14" rx="2"/><path d="m4 7 8 6 8-6"/>'),
  },
  {
    title: { en: 'Website', fa: 'وبسایت' },
    url: 'https://tavik.example',
    icon: drawn(
      '#176D60',
      '<circle cx="12" cy="12" r="9"/><path d="M3 12h18M12 3c3 3 3 15 0 18M12 3c-3 3-3 15 0 18"/>',
    ),
  },
  {
    title: { en: 'Instagram', fa: 'اینستاگرام' },
    url: 'https://instagram.example/tavik',
    icon: drawn('#C2417C', '<rect x="4" y="4" width="16" height="16" rx="5"/><circle cx="12" cy="12" r="3.5"/>'),
  },
  {
    title: { en: 'Telegram', fa: 'تلگرام' },
    url: 'https://telegram.example/tavik',
    icon: drawn('#2C8CC4', '<path d="M21 4 3 11l6 2.5L18 7l-7 8 6 4z"/>'),
  },
  {
    title: { en: 'LinkedIn', fa: 'لینکدین' },
    url: 'https://linkedin.example/tavik',
    icon: drawn('#2A66B0', '<path d="M6 10v8M6 6v.01M11 18v-8M11 13c0-4 6-4 6 0v5"/>'),
  },
]

/**
 * Draws the signs of messengers and other contact channels as SVG outlines. An entry is the path
 * of one sign on a 24 by 24 grid; `SocialIcon` looks it up by name and strokes it in the current
 * text color without a fill, so a shape has to work as lines. Dots are strokes of length .01, as
 * in `v.01`, which the round caps make visible.
 */
const drawings = {
  telegram: 'M21 4 3 11l6 2.5L18 7l-7 8 6 4z',
  whatsapp:
    'M4 20l1.3-4.2A8 8 0 1 1 8.4 18.8ZM9.2 8.6c-.6 3.4 2.8 6.8 6.2 6.2l.4-1.9-2.3-.9-.9.9c-.8-.4-1.4-1-1.8-1.8l.9-.9-.9-2.3Z',
  twitter:
    'M3 17.6c2.6.3 4.4-.3 6-1.5-4.6-1.6-6.2-6-4.6-10.2C6.5 8.5 9 9.7 12 9.8c-.6-3.4 3.6-5.9 6.3-3.3l2.7-.8-1.5 2.7c.5 7.2-8.1 13-16.5 9.2Z',
  instagram:
    'M8 4h8a4 4 0 0 1 4 4v8a4 4 0 0 1-4 4H8a4 4 0 0 1-4-4V8a4 4 0 0 1 4-4ZM12 8.5a3.5 3.5 0 1 0 0 7a3.5 3.5 0 0 0 0-7ZM16.5 7.5v.01',
  linkedin: 'M6 10v8M6 6v.01M11 18v-8M11 13c0-4 6-4 6 0v5',
  email: 'M5 5h14a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2ZM4 7l8 6l8-6',
  website: 'M12 3a9 9 0 1 0 0 18a9 9 0 0 0 0-18ZM3 12h18M12 3c3 3 3 15 0 18M12 3c-3 3-3 15 0 18',
  rubika: 'M12 3l8 4.5v9L12 21l-8-4.5v-9ZM4 7.5l8 4.5l8-4.5M12 12v9',
  bale: 'M12 4a8 8 0 1 1-4 14.9L4 20l1.1-4A8 8 0 0 1 12 4ZM8.5 12l2.5 2.5l4.5-5',
} as const

/**
 * Taken from the keys above, so a name without a drawing doesn't compile.
 */
export type SocialIconName = keyof typeof drawings

/** The signs of other services, drawn in the manner of the app's own icons. */
export const SocialIcon = ({ name, size = 24 }: { name: SocialIconName; size?: number }) => (
  <svg
    aria-hidden="true"
    width={size}
    height={size}
    viewBox="0 0 24 24"
    fill="none"
    stroke="currentColor"
    strokeWidth={1.75}
    strokeLinecap="round"
    strokeLinejoin="round"
  >
    <path d={drawings[name]} />
  </svg>
)

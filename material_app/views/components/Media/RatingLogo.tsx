/*
 * Draws the mark of a rating's source as an inline picture, so that no file has to load. Each mark
 * carries a label for screen readers: a fixed name for IMDb, a translated text for the other two.
 */
import { useText } from 'material_app/utils/texts.ts'

interface Props {
  /** Whose rating it is. */
  of: 'imdb' | 'critics' | 'audience'
  /** Its height in pixels. */
  size: number
}

export function RatingLogo({ of, size }: Props) {
  const text = useText()
  // This mark is twice as wide as high, so it gets three quarters of the height: a size of 24
  // makes it 18 pixels high and 36 wide.
  if (of === 'imdb') {
    return (
      <svg role="img" aria-label="IMDb" height={size * 0.75} viewBox="0 0 36 18">
        <rect width="36" height="18" rx="4" fill="#f5c518" />
        <text x="18" y="13.2" textAnchor="middle" fontFamily="Arial, sans-serif" fontSize="11.5" fontWeight="700">
          IMDb
        </text>
      </svg>
    )
  }
  if (of === 'critics') {
    return (
      <svg role="img" aria-label={text('critics_score')} height={size} viewBox="0 0 24 24">
        <path d="M12 6C6 4 2 8 2 13.5C2 19 6.5 22 12 22S22 19 22 13.5C22 8 18 4 12 6Z" fill="#f03a28" />
        <path
          d="M12 7.5C9.5 10 7 9.5 5.5 8.5L9 6 7.5 3.5 11 4.5 13 1.5 14.5 4.5 18 4 15.5 6.5 18 9C15.5 9.5 13.5 9 12 7.5Z"
          fill="#2f9e44"
        />
      </svg>
    )
  }
  // Whatever is neither of the above ends here, so a further value of `of` needs its own branch
  // before this one.
  return (
    <svg role="img" aria-label={text('audience_score')} height={size} viewBox="0 0 24 24">
      <g fill="#ffe08a">
        <circle cx="7" cy="7.5" r="3.5" />
        <circle cx="12" cy="5.5" r="3.8" />
        <circle cx="17" cy="7.5" r="3.5" />
      </g>
      <path d="M4 9H20L18 22H6Z" fill="#fff" />
      <path d="M4 9H7.2L8.6 22H6ZM10.4 9H13.6L13.2 22H10.8ZM16.8 9H20L18 22H15.4Z" fill="#e03131" />
    </svg>
  )
}

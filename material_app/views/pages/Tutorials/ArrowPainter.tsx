/** A long arrow to the left, in the colour of the text around it. */
export const ArrowPainter = ({ className }: { className?: string }) => (
  <svg aria-hidden viewBox="0 0 127 15" width={100} height={12} className={className}>
    <path
      d="M8 1.5 1.8 7.5 8 13.5M2 7.5h124"
      fill="none"
      stroke="currentColor"
      strokeWidth="2"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </svg>
)

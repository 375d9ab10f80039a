/** The drawing over the question what the user thinks. */
export const FeedbackBadge = () => (
  <svg aria-hidden="true" width="112" height="96" viewBox="0 0 112 96">
    <ellipse cx="56" cy="90" rx="34" ry="4" fill="currentColor" opacity="0.12" />
    <path d="M16 10H74Q86 10 86 22V46Q86 58 74 58H42L28 72V58H16Q4 58 4 46V22Q4 10 16 10Z" fill="var(--primary)" />
    <path d="M20 28H66M20 40H50" stroke="#fff" strokeWidth="6" strokeLinecap="round" />
    <path
      d="M56 44H96Q106 44 106 54V68Q106 78 96 78H92V88L80 78H56Q46 78 46 68V54Q46 44 56 44Z"
      fill="var(--secondary)"
      stroke="var(--background)"
      strokeWidth="4"
    />
    <path d="M76 70C62 61 66 53 71 53Q75 53 76 57Q77 53 81 53C86 53 90 61 76 70Z" fill="#fff" />
  </svg>
)

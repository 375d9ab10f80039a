/** Tavik itself talks in the tutorials. */
export const TutorFace = () => (
  <svg aria-hidden viewBox="0 0 64 64" width={40} height={40} style={{ flex: 'none' }}>
    <circle cx="32" cy="32" r="32" fill="var(--face)" />
    <path d="M18 21h28v7H36v16a4 4 0 0 1-8 0V28H18z" fill="var(--face-ink)" />
    <path d="m40 34 7 4.5-7 4.5z" fill="var(--secondary)" />
  </svg>
)

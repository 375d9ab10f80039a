interface Drawn {
  /** Words have come so far. */
  readonly isReached: boolean
}

/** The winding path behind the steps, on a drawing of this width. */
export function reviewPath(width: number, reached: readonly boolean[]) {
  const is = (step: number): Drawn => ({ isReached: reached[step] === true })
  const [far, edge] = [width - 120, width - 80]
  const turns = [
    [far, 140, 160, 200],
    [120, 320, edge, 380],
    [far, 500, 80, 560],
    [80, 680, edge, 740],
    [far, 860, 80, 920],
  ] as const
  const lines = [
    { d: 'M20 0V280Q20 290 30 290Q50 290 50 270Q50 260 60 260', ...is(1) },
    ...turns.map(([x, y, toX, toY], index) => ({ d: turn(x, y, toX, toY), ...is(index + 1) })),
  ]
  const dots = [
    { x: 20, y: 0, isReached: false },
    { x: 60, y: 260, ...is(1) },
    ...turns.flatMap(([x, y, toX, toY], index) => [
      { x, y, ...is(index) },
      { x: toX, y: toY, ...is(index + 1) },
    ]),
  ]
  return { lines, dots }
}

/** Down, across with rounded corners, and down again. */
function turn(x: number, y: number, toX: number, toY: number): string {
  const middle = (y + toY) / 2
  const corner = toX > x ? 16 : -16
  const across = `Q${x} ${middle} ${x + corner} ${middle}H${toX - corner}`
  return `M${x} ${y}V${middle - 16}${across}Q${toX} ${middle} ${toX} ${middle + 16}V${toY}`
}

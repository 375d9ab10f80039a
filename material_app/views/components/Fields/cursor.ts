import type { MouseEvent } from 'react'
import type { FieldElement } from './useFieldText.ts'

function moveToEnd(field: FieldElement): void {
  field.setSelectionRange(field.value.length, field.value.length)
}

/** What a press was refused for is there to be mended at once. */
export function leadBackInto(field: FieldElement | null): void {
  if (!field) return
  field.focus()
  moveToEnd(field)
}

/** In pixels: a press this close to the first letter is meant for it. */
const reach = 16

/**
 * A number in a Persian page stands at the right but runs from the left: a press on the empty place beside it would lead
 * in front of its first digit, where what is typed next doesn't belong.
 */
export function passEmptyPlace({ currentTarget: field, clientX }: MouseEvent<FieldElement>): void {
  if (!field.value || field.value.includes('\n') || field.selectionEnd !== 0) return
  const { direction, textAlign, font } = getComputedStyle(field)
  const canvas = document.createElement('canvas').getContext('2d')
  if (!canvas || textAlign !== (direction === 'ltr' ? 'right' : 'left')) return
  canvas.font = font
  const { left, right, width } = field.getBoundingClientRect()
  const empty = width - canvas.measureText(field.value).width
  if ((direction === 'ltr' ? clientX - left : right - clientX) < empty - reach) moveToEnd(field)
}

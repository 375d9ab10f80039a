import { Field, ReadError } from './fields.ts'

/** A 32-bit ARGB number: alpha in the highest byte, then red, green and blue. */
export type Color = number

/** Travels as the text of the number, decimal or hexadecimal after "0x". */
export const color = new Field<Color>({
  read: found => {
    const [, sign, digits] = (typeof found === 'string' && /^\s*([+-]?)(0x[\da-f]+|\d+)\s*$/i.exec(found)) || []
    if (!digits) throw new ReadError('a colour number in a text', found)
    return (Number(digits) * (sign === '-' ? -1 : 1)) >>> 0
  },
  write: String,
})

import type { Input } from '../requests.ts'
import { titleOf } from '../world/find.ts'

/** The film, episode or video that a call is about. */
export const titleIn = (input: Input) => titleOf(input.text('type'), input.int('id'))

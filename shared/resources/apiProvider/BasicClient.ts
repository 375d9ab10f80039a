import { Boot } from '../../models/Boot.ts'
import { area } from '../area.ts'

export const BasicClient = area('v1/basic/', ({ get }) => ({
  getBoot: () => get('boot', Boot),
}))

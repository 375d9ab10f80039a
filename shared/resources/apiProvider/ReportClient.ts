import { nothing } from '../../models/ResponseEntity.ts'
import { area } from '../area.ts'

export const ReportClient = area('v1/reports/', ({ post }) => ({
  /** Something is wrong with one film, word, comment … */
  sendReport: (form: FormData) => post('', nothing, form),
}))

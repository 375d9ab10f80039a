import { nothing } from '../../models/ResponseEntity.ts'
import { area } from '../area.ts'

export const FeedbackApiClient = area('v1/feedbacks/', ({ post }) => ({
  /** What somebody thinks of the app: see `buildReportFormData`. */
  sendFeedback: (form: FormData) => post('', nothing, form),
}))

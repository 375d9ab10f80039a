/*
 * Collects the reasons, words and photo of one report and sends them. The text is mirrored in a
 * draft, so a new bloc for the same item starts with it again. On submit the state is copied,
 * joined with the surroundings and the awaited photo, and sent either as general feedback or as a
 * report on an item. Only a taken report drops the draft and is logged.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { FeedbackReportSource, ReportedItem, ReportSheetOpenPath } from 'shared/models/Report.ts'
import { toIdentityMap } from 'shared/models/User.ts'
import { addFields, addPhoto, buildReportFormData } from 'shared/resources/buildReportFormData.ts'
import { trimmed } from 'shared/utils/texts.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { Draft } from '../../router/Draft.ts'
import { type ReportReason, reportReasonLabels } from './reportReasons.ts'
import { surroundings } from './surroundings.ts'

/** One report, from the choice of its reasons until the backend has it. */
export class ReportBloc extends Bloc {
  readonly item: ReportedItem
  selectedReasons: readonly ReportReason[] = []
  /** Closed once a reason is chosen: then there is room to say more. */
  isListOpen = true
  /** What is said besides. */
  description: string
  /**
   * A promise, so the report can be submitted while the photo is still being prepared; send waits
   * for it.
   */
  photo: Promise<Blob | undefined> | undefined
  /** Whether the backend has taken the report, as soon as it has answered. */
  answered: Promise<boolean> = Promise.resolve(false)
  private readonly source: FeedbackReportSource
  /**
   * Decides in send which backend call and which form are used. Unless given, it follows from the
   * item's type.
   */
  private readonly path: ReportSheetOpenPath
  private readonly draft: Draft

  constructor(
    item: ReportedItem,
    source: FeedbackReportSource,
    path: ReportSheetOpenPath = item.type === 'app' ? 'generalInApp' : 'specificMedia',
    pageId?: string,
  ) {
    super()
    this.item = item
    this.source = source
    this.path = path
    // Type and id make up the name, such as "report movie 1", so each item has its own text.
    this.draft = new Draft(`report ${item.type} ${item.id}`, pageId)
    this.description = this.draft.text
  }

  setListOpen(isListOpen: boolean): void {
    this.isListOpen = isListOpen
    this.notifyChanged()
  }

  /**
   * A reason that is taken out and chosen again moves to the end: from A, B, toggling A twice
   * gives B, A. Only choosing closes the list; taking a reason out leaves it as it is.
   */
  toggleReason(reason: ReportReason): void {
    const isChosen = this.selectedReasons.includes(reason)
    this.selectedReasons = isChosen
      ? this.selectedReasons.filter(each => each !== reason)
      : [...this.selectedReasons, reason]
    if (!isChosen) this.isListOpen = false
    this.notifyChanged()
  }

  setDescription(description: string): void {
    this.description = description
    this.draft.keep(description)
    this.notifyChanged()
  }

  /** Waits for the photo, and goes on when the sheet is closed meanwhile. */
  submit(): Promise<boolean> {
    const reasons = this.selectedReasons.map(reason => reportReasonLabels[reason])
    // Copied before anything is awaited, so later changes to the reasons or the text don't reach a
    // report that is on its way.
    const said = { ...this.item, reasons, description: trimmed(this.description) }
    this.answered = this.during('loading', this.send(said, this.photo))
    return this.answered
  }

  private async send(said: ReportedItem, photo: ReportBloc['photo']): Promise<boolean> {
    // Comes before the wait for the photo, because the route is read as soon as this is called.
    // The other way round, the report could name a page opened meanwhile.
    const about = await surroundings()
    const item = { ...said, photo: await photo }
    const { sendFeedback, sendReport } = Bloc.mainDataManager
    // Both functions are called without their object, so neither may rely on this.
    const call = this.path === 'generalInApp' ? sendFeedback(generalForm(item, about)) : sendReport(formOf(item, about))
    const isTaken = (await this.write(call)).kind === 'done'
    if (!isTaken) return false
    // Reached only when the backend has taken the report. After a refusal the text stays for
    // another try.
    this.draft.drop()
    logFeedbackReportSubmitted('report', this.source, about.route)
    return true
  }
}

type Surroundings = Awaited<ReturnType<typeof surroundings>>

/**
 * Only an id made wholly of digits is passed on as a number: "12" gives 12, while "x" and an empty
 * id give 0.
 */
const numericId = ({ id }: ReportedItem) => (/^\d+$/.test(id) ? Number(id) : 0)

/**
 * Nests everything but the photo under data and calls the description message. The type is the
 * fixed comment, whatever the item's own type is.
 */
const generalForm = (item: ReportedItem, { device, route, user }: Surroundings) =>
  buildReportFormData({
    type: 'comment',
    data: {
      id: numericId(item),
      reasons: item.reasons,
      message: item.description || undefined,
      device,
      route,
      user,
    },
    photo: item.photo,
  })

/**
 * Unlike the general form, this one is flat and carries the item's own type. The fields enter the
 * form in the order they are written here, and the user is reduced to the identity map first.
 */
function formOf(item: ReportedItem, { device, route, user }: Surroundings): FormData {
  const { type, reasons, description, photo } = item
  const form = new FormData()
  const fields = { type, id: numericId(item), reasons, description: description || undefined, device, route }
  for (const [name, value] of Object.entries(fields)) addFields(form, name, value)
  addFields(form, 'user', toIdentityMap(user))
  addPhoto(form, photo)
  return form
}

/**
 * Shared with the feedback bloc; the action tells the two apart in one common event.
 */
export const logFeedbackReportSubmitted = (
  action: 'report' | 'feedback',
  source: FeedbackReportSource,
  route: string,
): void => PostHogAnalyticsEventRepository.logEvent('FeedbackReportSubmitted', { action, source, route })

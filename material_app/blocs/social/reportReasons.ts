/** What can be wrong, by category, each reason with what the backend calls it. */
export const reportReasonCategories = {
  report_category_technical_or_quality: {
    subtitle_or_translation_issue_reason: 'Subtitle or Translation Issues',
    incorrect_content_information_reason: 'Incorrect Content Information',
    technical_corrupted_not_playing_reason: 'Technical Problem - Corrupted, Not Playing',
    irrelevant_low_quality_image_reason: 'Irrelevant or low-quality image',
    repetitive_worthless_content_reason: 'Repetitive or worthless content',
  },
  report_category_offensive_or_harmful: {
    hate_speech_reason: 'Hate Speech',
    harassment_bullying_reason: 'Harassment or Bullying',
    sexually_explicit_pornographic_content_reason: 'Sexually Explicit or Pornographic Content',
    promotion_violence_extremism_reason: 'Promotion of Violence or Extremism',
    promotion_suicide_self_harm_reason: 'Promotion of Suicide or Self-Harm',
    child_abuse_content_reason: 'Child Abuse Content',
  },
  report_category_spam_or_misleading: {
    spam_repetitive_ads_reason: 'Spam or Repetitive Ads',
    scam_fraud_reason: 'Scam or Fraud',
    false_misleading_information_reason: 'False or Misleading Information',
  },
  report_category_intellectual_property: {
    copyright_infringement_reason: 'Copyright Infringement',
  },
  report_category_other: {
    dislike_this_content_reason: "I don't like this content",
    other_specify_reason: 'Other reason',
  },
} as const

/**
 * Since the object is declared as const, its keys and labels stay literal types from which the
 * reasons can be derived.
 */
type Categories = typeof reportReasonCategories
/**
 * Turns each category into the union of its reason keys, then indexes by all categories to join
 * those unions. Taking keyof of the joined categories directly would give only the keys they
 * share, which is none. A reason added above becomes part of this type by itself.
 */
export type ReportReason = { [Name in keyof Categories]: keyof Categories[Name] }[keyof Categories]

/**
 * Flattens the categories into one lookup, so scam_fraud_reason gives "Scam or Fraud" without its
 * category. A key used in two categories would keep the later label. Object.assign gives any here,
 * so the cast is not checked by the compiler.
 */
export const reportReasonLabels = Object.assign({}, ...Object.values(reportReasonCategories)) as Readonly<
  Record<ReportReason, string>
>

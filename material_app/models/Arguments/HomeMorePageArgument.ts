/*
 * Defines what the address of a full list carries, and builds and writes it. `homeMoreArgumentOf`
 * derives the kind of section and the view from the section's names, and `encodeHomeMoreArgument`
 * turns the finished record into a JSON segment.
 */
import { enumeration, int, list, type MemberOf, text } from 'shared/models/fields.ts'
import { parseJsonInt } from 'shared/models/looseFields.ts'
import { type RecordOf, record } from 'shared/models/record.ts'
import { SectionType } from 'shared/models/Section.ts'
import { encodeJsonSegment } from '../../router/routes/readers.ts'

const HomeMoreViewType = enumeration('HomeMoreViewType', ['grid', 'list'])
type HomeMoreViewType = MemberOf<typeof HomeMoreViewType>

/** Which section of the home page a full list belongs to. */
export const HomeMorePageArgument = record(
  'HomeMorePageArgument',
  {
    section: text.required(),
    subSection: text,
    playlistId: int,
    title: text.required(),
    sectionType: SectionType.or('none'),
    viewType: HomeMoreViewType.or('grid'),
    categoryKeys: list(text),
    previousPageTitle: text,
  },
  { strict: true },
)
export type HomeMorePageArgument = RecordOf<typeof HomeMorePageArgument>

export const encodeHomeMoreArgument = (argument: HomeMorePageArgument): string =>
  encodeJsonSegment(HomeMorePageArgument.toJson(argument))

/** Channels and their videos read better in a list. */
const homeMoreViewTypeFor = (section: string, subSection = ''): HomeMoreViewType =>
  /channel|stream|youtube/i.test(`${section} ${subSection}`) ? 'list' : 'grid'

/**
 * The subsection is read as a playlist's number only for 'only_in_tavik'. A section that
 * `SectionType` does not know becomes 'none' instead of failing. The view depends on both names:
 * 'youtube' in either gives a list, whatever its case.
 */
export const homeMoreArgumentOf = (section: string, subSection: string | undefined, title: string) =>
  HomeMorePageArgument.create({
    section,
    subSection,
    playlistId: section === 'only_in_tavik' ? parseJsonInt(subSection) : undefined,
    title,
    sectionType: SectionType.fromText(section) ?? 'none',
    viewType: homeMoreViewTypeFor(section, subSection),
  })

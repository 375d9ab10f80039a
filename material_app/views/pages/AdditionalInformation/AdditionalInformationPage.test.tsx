/*
 * Runs the page of first questions in a browser with its real bloc, while saving and the user
 * store are faked. The tests answer name, gender and goals, then the level, and look at what was
 * sent, where the focus and the page went, and what is kept after going back, a failed save or a
 * restart. The fakes are shared by all tests and cleared before each.
 */
import { remembered } from 'material_app/router/remembered.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { User } from 'shared/models/User.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import AdditionalInformationPage from './AdditionalInformationPage.tsx'

/** What is sent, and what comes back of it. */
const save = vi.fn(async (user: User) => ({ status: true, data: user as User | undefined }))
/**
 * Stands in for the user store, so that a test can see what the app would take over after a save.
 */
const setUser = vi.fn(async (_user: User) => undefined)
/**
 * Turns the users passed to the fake into plain JSON, in the order of the calls.
 */
const sent = () => save.mock.calls.map(([user]) => User.toJson(user))

beforeEach(async () => {
  vi.clearAllMocks()
  Bloc.mainDataManager = { updateProfile: save } as unknown as typeof Bloc.mainDataManager
  installTestBlocs({ user: { setUser } })
  await loadTexts('en')
})

/**
 * The second page exists only as a place to arrive at. The stack is returned so that a test can
 * read the address or restart it.
 */
async function open() {
  const { stack } = await renderPages({
    '/additionalInformation': AdditionalInformationPage,
    '/home/movies/5': () => 'Film',
  })
  return stack
}

/** At the pace of a person: a quicker press counts as the second one of a double tap. */
const goOn = async () => {
  // Waits longer than the span in which two presses are taken for one; without it the next press
  // could be swallowed.
  await new Promise(resolve => setTimeout(resolve, 350))
  await page.getByRole('button', { name: 'Continue' }).click()
}
/**
 * Locators search only when used, so these two serve all tests though no page is open yet.
 */
const name = page.getByRole('textbox', { name: 'Full name' })
const complaint = page.getByRole('alert')

it('asks one thing after the other, says what is missing, sends the answers, and opens the page that was asked for', async () => {
  remembered.add({ destination: '/home/movies/5' })
  const stack = await open()
  // Without the spaces around it, "Al" has two characters, one short of the three required.
  await name.fill(' Al ')
  await goOn()
  await expect.element(complaint).toHaveTextContent('At least 3 characters')
  await name.fill('Ali ')
  await goOn()

  await expect.element(page.getByRole('heading', { name: 'Gender' })).toHaveFocus()
  await goOn()
  await expect.element(complaint).toHaveTextContent('Please choose one of these')
  await page.getByText('I prefer not to say').click()
  // An answer takes the complaint away at once, before the next press.
  await expect.element(complaint).not.toBeInTheDocument()
  await goOn()

  await goOn()
  await expect.element(complaint).toHaveTextContent('at least one goal')
  // The second press on "Travel" takes it away again, which leaves two goals in the order they
  // were chosen.
  for (const goal of ['Travel', 'School or university', 'Culture', 'Travel']) await page.getByText(goal).click()
  // The first three questions are saved together, so nothing may go out before the last of them is
  // confirmed.
  expect(save).not.toHaveBeenCalled()
  await goOn()

  await expect.element(page.getByRole('radio', { name: 'Beginner' })).toBeVisible()
  await goOn()
  await expect.element(complaint).toHaveTextContent('Please choose your level')
  await page.getByText('I can follow most films').click()
  await goOn()
  await expect.poll(() => stack.top.address).toBe('/home/movies/5')
  // The destination is used up on arrival and can't send the user there a second time.
  expect(remembered.read().destination).toBeUndefined()

  const both = { gender: 'prefer-not-to-say', goal: ['schoolOrUniversity', 'culture'] }
  // One request for each stage. The second repeats gender and goals beside the level, but not the
  // name.
  expect(sent()).toEqual([
    { fullname: 'Ali ', ...both },
    { level: 'advanced', ...both },
  ])
  // After the first stage the user already counts as complete, though the level is still to come.
  const saved = { fullname: 'Ali ', is_complete: true }
  expect(setUser).toHaveBeenCalledWith(expect.objectContaining(saved), expect.anything())
})

it('takes a double tap for one, before each question', async () => {
  await open()
  const goOnTwice = async () => {
    // Sets each double tap apart from the one before it, so that only its own two presses fall
    // together.
    await new Promise(resolve => setTimeout(resolve, 350))
    await page.getByRole('button', { name: 'Continue' }).dblClick()
    // A complaint would come at once.
    await new Promise(resolve => setTimeout(resolve, 100))
    await expect.element(complaint).not.toBeInTheDocument()
  }
  await name.fill('Sara')
  await goOnTwice()
  await page.getByText('Female').click()
  await goOnTwice()
  await page.getByText('Travel').click()
  await goOnTwice()
  await expect.element(page.getByRole('radio', { name: 'Beginner' })).toBeVisible()
})

it('keeps the answers when the way leads back or they could not be saved, and goes on after a yes without data', async () => {
  const stack = await open()
  await name.fill('Sara')
  await goOn()
  await page.getByText('Female').click()
  // The first of the three dots, which leads from the gender back to the name.
  await page.getByRole('button', { name: '1 / 3' }).click()
  await expect.element(name).toHaveValue('Sara')
  await goOn()
  await expect.element(page.getByRole('radio', { name: 'Female' })).toBeChecked()
  await goOn()
  await page.getByText('Travel').click()
  // The browser's own way back goes through the questions too, one at a time.
  history.back()
  await expect.element(page.getByRole('radio', { name: 'Female' })).toBeChecked()
  history.back()
  await expect.element(name).toHaveValue('Sara')
  await goOn()
  await goOn()
  // The first save fails and the second succeeds without returning a user.
  save.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce({ status: true, data: undefined })
  await goOn()
  // After the failure the same question is still there with its answer, ready for another try.
  await expect.element(page.getByRole('checkbox', { name: 'Travel' })).toBeChecked()
  await goOn()
  await expect.element(page.getByRole('radio', { name: 'Beginner' })).toBeVisible()
  const answers = { fullname: 'Sara', gender: 'female', goal: ['travel'] }
  // Index 1 is the second try: it carries the same answers as the failed one.
  expect(sent()[1]).toEqual(answers)
  const complete = expect.objectContaining({ is_complete: true })
  // Called once although two saves were tried, so the failed one stored nothing. The answers
  // themselves are handed over where no user came back.
  expect(setUser).toHaveBeenCalledExactlyOnceWith(complete, expect.objectContaining(answers))
  // Nothing leads back from here.
  await expect.poll(() => stack.entry.index).toBe(0)
})

// A user who is complete but has no level starts at the second stage, without the questions about
// name, gender and goals.
it('goes on with the level after a reload, and keeps the answers before it', async () => {
  const user = User.create({ is_complete: true, gender: 'female', goal: ['travel'] })
  installTestBlocs({ user: { user, setUser } })
  await open()
  await page.getByText('I can follow most films').click()
  await goOn()
  // Gender and goals were not asked in this run. They come from the stored user, and would be
  // missing here if the bloc began empty.
  await expect.poll(sent).toMatchObject([{ gender: 'female', goal: ['travel'] }])
})

it('goes on at the same question after something has closed it, for the same user alone', async () => {
  installTestBlocs({ user: { user: User.create({ id: '7' }) } })
  const stack = await open()
  await name.fill('Sara')
  await goOn()
  await page.getByText('Female').click()
  // A restart throws the page away, so the answers found afterwards must have been kept outside
  // it.
  await stack.restart('/home/movies/5')
  await stack.restart('/additionalInformation')
  await expect.element(page.getByRole('radio', { name: 'Female' })).toBeChecked()
  history.back()
  await expect.element(name).toHaveValue('Sara')

  // Answers are kept for one user: with another id the form begins at the empty name.
  installTestBlocs({ user: { user: User.create({ id: '8' }) } })
  await stack.restart('/additionalInformation')
  await expect.element(name).toHaveValue('')
})

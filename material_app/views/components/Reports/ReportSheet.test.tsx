/*
 * Drives the report sheet through sending with an unfinished photo, moving by keyboard between the
 * reasons and the chosen one, and keeping its height when a reason is chosen. Each test opens the
 * sheet with a ReportBloc of its own. The step that makes photos smaller is mocked for all of
 * them, but just the first test picks a photo.
 */
import { ReportBloc } from 'material_app/blocs/social/ReportBloc.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { ReportSheet } from './ReportSheet.tsx'

/**
 * Settled by hand in the first test, which keeps the photo unfinished for as long as needed. The
 * mock below is hoisted above the imports, yet reads this only when a photo is picked, by which
 * time it is set.
 */
const small = Promise.withResolvers<Blob>()
vi.mock('./compressReportImage.ts', () => ({ compressReportImage: () => small.promise }))

it('sends a report together with the photo that is still being made smaller', async () => {
  const sendReport = vi.fn(async (_: FormData) => ({ status: true }))
  // Set before the sheet opens; sendReport records the form it is given and answers with a status
  // of true.
  Bloc.mainDataManager = { sendReport } as never
  installTestBlocs({ user: {} })
  const onSent = vi.fn()
  await renderPages({ '/home': () => null })
  const bloc = new ReportBloc({ type: 'movie', id: '7' }, 'toolbarAction')
  void showAdaptiveDialog(() => <ReportSheet bloc={bloc} onSent={onSent} />)
  await page.getByText('hate_speech_reason').click()
  const photos = page.elementLocator(document.querySelector('input[type=file]') as HTMLElement)
  await photos.upload(new File(['as it was taken'], 'photo.jpg', { type: 'image/jpeg' }))
  await page.getByRole('button', { name: 'send' }).click()
  await expect.element(page.getByRole('button', { name: 'send' })).toHaveAttribute('data-pending')
  // The press on send has been taken, as the pending button shows, but the request must wait for
  // the photo.
  expect(sendReport).not.toHaveBeenCalled()

  small.resolve(new Blob(['small']))
  await vi.waitFor(() => expect(onSent).toHaveBeenCalled())
  // Finds the photo by its kind, not by a field name. FormData hands back an appended Blob as a
  // File, so the plain Blob resolved above is found too, and its text tells it from the file that
  // was picked.
  const sent = [...(sendReport.mock.calls[0]?.[0].values() ?? [])].find(value => value instanceof File)
  expect(await sent?.text()).toBe('small')
})

it('goes on by keyboard from the reason that was chosen', async () => {
  installTestBlocs({ user: {} })
  await renderPages({ '/home': () => null })
  const bloc = new ReportBloc({ type: 'movie', id: '7' }, 'toolbarAction')
  void showAdaptiveDialog(() => <ReportSheet bloc={bloc} onSent={() => undefined} />)
  const reason = page.getByRole('checkbox', { name: 'hate_speech_reason' })
  await expect.element(reason).toBeInTheDocument()
  reason.element().focus()
  await userEvent.keyboard(' ')
  // Choosing a reason must move the focus to the button that now shows it, and pressing that
  // button must bring it back to the same checkbox. Otherwise a keyboard user would lose their
  // place.
  await expect.element(page.getByRole('button', { name: 'reason_msg' })).toHaveFocus()
  await userEvent.keyboard('{Enter}')
  await expect.element(reason).toHaveFocus()
})

it('stays under the finger that takes the first reason back', async () => {
  installTestBlocs({ user: {} })
  await page.viewport(400, 1400)
  await renderPages({ '/home': () => null })
  const bloc = new ReportBloc({ type: 'movie', id: '7' }, 'toolbarAction')
  void showAdaptiveDialog(() => <ReportSheet bloc={bloc} onSent={() => undefined} />)
  const sheet = page.getByRole('dialog')
  await expect.element(sheet).toBeVisible()
  // Measured before a reason is chosen and compared afterwards, when the button for the chosen
  // reason is visible, so any change of height between the two states fails the test.
  const { offsetHeight } = sheet.element() as HTMLElement
  await page.getByText('hate_speech_reason').click()
  await expect.element(page.getByRole('button', { name: 'reason_msg' })).toBeVisible()
  expect((sheet.element() as HTMLElement).offsetHeight).toBe(offsetHeight)
})

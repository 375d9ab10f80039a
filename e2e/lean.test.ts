import { expect, it } from 'vitest'
import { button, openSignedIn, order, press, useApp } from './app.ts'
import { answer, goOn, knowAnswers } from './knownAnswers.ts'
import { playerAddress } from './watch.ts'

const app = useApp()

it('film, word, box, exam and account lose nothing that an answer leaves out', async () => {
  // The panel of one question would still be leaving when the next one comes.
  const page = await openSignedIn(app, { reducedMotion: 'reduce' })
  await page.context().addCookies([{ name: 'sandbox', value: 'lean', url: app.address }])
  await order(page, '**/subtitle/words-world*', 'refuse')

  // The answer does not say which box the first word of a film has made.
  await page.goto(playerAddress('movie:109'))
  // Its line is soon over.
  await page.waitForFunction(() => {
    const video = document.querySelector<HTMLVideoElement>('main[data-layout] video')
    if (!video?.currentTime) return false
    video.pause()
    video.currentTime = 2
    return true
  })
  await press(button(page, 'marks'))
  await press(button(page, 'Add to Leitner'))
  await press(page.getByRole('link', { name: '(1)' }))
  await page.getByRole('heading', { name: 'Friday in the Garden' }).waitFor()
  const box = new URL(page.url()).pathname

  // A box is the user's own, though only its list says so.
  await press(page.getByRole('tab', { name: 'Categories' }))
  await press(button(page, 'Add'))
  await page.getByLabel('Name of the category').fill('Trees')
  await press(button(page, 'Save without a picture'))
  await page.getByRole('link', { name: 'Trees' }).waitFor()

  // Lists don't say to which categories a word belongs.
  const category = page.getByRole('checkbox', { name: 'Trees' })
  const move = async () => {
    await press(button(page, 'Show menu').last())
    await press(page.getByRole('menuitem', { name: 'Move to a category' }))
    await category.waitFor()
  }
  await press(page.getByRole('tab', { name: 'Words' }))
  await move()
  await category.press('Space')
  await press(page.getByRole('dialog').getByRole('button', { name: 'Save' }))
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await page.reload()
  await move()
  expect(await category.isChecked()).toBe(true)

  const sent: string[] = []
  page.on('request', request => request.url().endsWith('/exam/submit') && sent.push(request.url()))
  const answers = await knowAnswers(page, 1)
  await page.goto(`${box}/exam`)
  for (let question = 0; question < 2; question++) {
    await answer(page, answers)
    await goOn(page)
  }
  await page.getByText('Correct answers: 2').waitFor()

  await page.goto('/home/account')
  await press(button(page, 'Remove picture'))
  await press(page.getByRole('dialog').getByRole('button', { name: 'Yes, I’m sure' }))
  await expect.poll(() => button(page, 'Remove picture').count()).toBe(0)
  await page.getByText('mina.reads').waitFor()
  // What has arrived does not go out again when the app opens.
  expect(sent).toHaveLength(1)
})

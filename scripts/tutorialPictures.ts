// Takes the pictures of our own pages that the tutorials show, from the app as it was built last:
//   npx tsx scripts/tutorialPictures.ts [name]…
import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { button, openSignedIn, order, startApp } from '../e2e/app.ts'
import texts from '../material_app/assets/Locale/fa.json'
import { asWebp } from './asWebp.ts'
import { findChromium } from './tools.mjs'

interface Shot {
  readonly path: string
  /** The type of question that the exam asks. */
  readonly question?: string
  /** The right answer to it, which somebody has just chosen. */
  readonly answer?: string
  /** Of the page, where the lower part says nothing. */
  readonly height?: number
  /** The button that stands out from all else. */
  readonly pointsAt?: keyof typeof texts
}

const box = '/leitnerRoot/tavikLeitners/1'
const exam = `${box}/exam`
const shots: Readonly<Record<string, Shot>> = {
  img_tutorial_exam_background_concept: { path: exam, question: 'multiple_choice_image', answer: 'car', height: 590 },
  img_learn_leitner: { path: exam, question: 'multiple_choice_image' },
  learn_leitner_screen_left: { path: exam, question: 'matching_words' },
  learn_leitner_screen_leftcenter: { path: exam, question: 'fill_in_the_blank_image' },
  learn_leitner_screen_right: { path: exam, question: 'multiple_choice_sentence' },
  learn_leitner_screen_center: { path: exam, question: 'matching_visual' },
  img_daily_goal: { path: '/leitnerRoot/settings/notificationDailyGoal' },
  img_test_yourself: { path: '/leitnerRoot/leitnerBank' },
  img_leitner_info: { path: box },
  img_leitner_list_one: { path: `${box}/categories/11` },
  img_leitner_list_two: { path: `${box}/wordInfo/103` },
  img_second_leitner_tutorial_first_overlay: { path: box, pointsAt: 'test_yourself' },
  img_second_leitner_tutorial_second_overlay: { path: box, pointsAt: 'share' },
  img_second_leitner_tutorial_third_overlay: { path: box, pointsAt: 'reset' },
  img_second_leitner_tutorial_fourth_overlay: { path: box, pointsAt: 'link_to_player' },
}

const folder = join(import.meta.dirname, '../material_app/assets/Images')
const limit = 40_000

/** Darkens all of the page but one button. */
async function pointAt(page: Page, name: string): Promise<void> {
  await page
    .getByRole('button', { name, exact: true })
    .first()
    .evaluate(button => {
      const { left, top, width, height } = button.getBoundingClientRect()
      const light = document.createElement('div')
      Object.assign(light.style, {
        position: 'fixed',
        left: `${left - 8}px`,
        top: `${top - 8}px`,
        width: `${width + 16}px`,
        height: `${height + 16}px`,
        borderRadius: '16px',
        boxShadow: '0 0 0 4px #fea801, 0 0 0 2000px rgb(0 0 0 / 45%)',
        zIndex: '1000',
      })
      document.body.append(light)
    })
}

/** Answers without the sheet that then says whether it was right: it covers the answers. */
async function choose(page: Page, answer: string): Promise<void> {
  await button(page, answer).click()
  await page.getByRole('dialog').waitFor()
  await page.addStyleTag({ content: 'body > :not(#root) { display: none }' })
}

process.env.CHROMIUM = findChromium()
const wanted = process.argv.slice(2)
const app = await startApp()
try {
  const page = await openSignedIn(app, { language: 'fa', deviceScaleFactor: 1.25, reducedMotion: 'reduce' })
  const writer = await app.browser.newPage()
  for (const [name, { path, question, answer, height = 800, pointsAt }] of Object.entries(shots)) {
    if (wanted.length && !wanted.includes(name)) continue
    await order(page, '**/leitner-box/exam**', question ? `question=${question}` : '')
    await page.setViewportSize({ width: 400, height })
    await page.goto(path)
    await page.locator('main').getByText(/./).filter({ visible: true }).first().waitFor()
    await page.waitForLoadState('networkidle')
    if (answer) await choose(page, answer)
    if (pointsAt) await pointAt(page, texts[pointsAt])
    const webp = await asWebp(writer, await page.screenshot({ animations: 'disabled' }))
    if (webp.length > limit) throw new Error(`${name} has ${webp.length} bytes`)
    await writeFile(join(folder, `${name}.webp`), webp)
    console.log(name, webp.length)
  }
} finally {
  await app.close()
}

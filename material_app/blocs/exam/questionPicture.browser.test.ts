/*
 * Checks that the addresses come in the order of the questions, and that questions without a
 * picture add nothing to the list.
 */
import { ExamItem } from 'shared/models/ExamItem.ts'
import { expect, it } from 'vitest'
import { questionPictures } from './questionPicture.ts'

const photo = (ratio: string) => ({ ratio, url: `https://pictures.example.org/${ratio}.webp` })
const shown = (ratio: string) => photo(ratio).url

it('names the picture of each question that has one', () => {
  const item = ExamItem.fromJson({
    word: { id: 1, word: 'dam' },
    questions: [
      { type: 'multiple_choice_image', question: { choices: ['dam'], image: [photo('1:1'), photo('16:9')] } },
      { type: 'quick_recall_image', question: { question: 'سد', image: [photo('3:4')] } },
      { type: 'quick_recall_image', question: { question: 'سد' } },
      { type: 'write_the_word', question: { question: 'سد' } },
      { type: 'imagination_card' },
    ],
  })
  // 16:9 is chosen although 1:1 stands before it. Where 3:4 is the only picture, that one is
  // taken.
  expect(questionPictures([item])).toEqual([shown('16:9'), shown('3:4')])
})

/*
 * Keeps the pictures of the characters under short names, picks a name for a question and draws
 * it. The pick is the question's id modulo the number of names offered: id 7 with three names
 * gives the one at index 1. Negative ids count by their absolute value, and an empty list falls
 * back to the hiker.
 */
import hiker from 'material_app/assets/Images/LeitnerExamCharacters/hiker_man_smiling.svg'
import officeWoman from 'material_app/assets/Images/LeitnerExamCharacters/office_woman_standing.svg'
import runningGirl from 'material_app/assets/Images/LeitnerExamCharacters/redhead_girl_running.svg'
import standingGirl from 'material_app/assets/Images/LeitnerExamCharacters/redhead_girl_standing.svg'
import scaredBoy from 'material_app/assets/Images/LeitnerExamCharacters/skater_boy_face_scared.svg'
import writingBoy from 'material_app/assets/Images/LeitnerExamCharacters/skater_boy_holding_pencil.svg'
import skatingBoy from 'material_app/assets/Images/LeitnerExamCharacters/skater_boy_on_skateboard.svg'
import strongman from 'material_app/assets/Images/LeitnerExamCharacters/strongman_flexing.svg'
import styles from './ExamAudioCharacter.module.css'

/**
 * The keys are the names that questions use, so renaming one changes the type below and must be
 * followed wherever it is written out.
 */
const characters = {
  hiker,
  officeWoman,
  runningGirl,
  standingGirl,
  scaredBoy,
  writingBoy,
  skatingBoy,
  strongman,
}

/**
 * Derived from the pictures, so a name without a picture does not compile.
 */
export type CharacterName = keyof typeof characters

/** Always the same one for a question. */
export const characterFor = (questionId = 0, names: readonly CharacterName[]): CharacterName =>
  names[Math.abs(questionId) % names.length] ?? 'hiker'

/** Someone who accompanies the question. */
export const ExamAudioCharacter = ({ name, className = '' }: { name: CharacterName; className?: string }) => (
  <img key={name} src={characters[name]} alt="" draggable={false} className={`${styles.character} ${className}`} />
)

import words from 'material_app/assets/Images/img_leitner_list_one.webp'
import word from 'material_app/assets/Images/img_leitner_list_two.webp'
import center from 'material_app/assets/Images/learn_leitner_screen_center.webp'
import left from 'material_app/assets/Images/learn_leitner_screen_left.webp'
import leftCenter from 'material_app/assets/Images/learn_leitner_screen_leftcenter.webp'
import right from 'material_app/assets/Images/learn_leitner_screen_right.webp'
import styles from './PicturesInTurn.module.css'

/** Pages of the app that come sliding in one after the other, each from its own side. */
const PicturesInTurn = ({ kind, pictures }: { kind: 'exams' | 'words'; pictures: readonly string[] }) => (
  <div className={styles[kind]}>
    {pictures.map(picture => (
      <img key={picture} src={picture} alt="" className={styles.picture} />
    ))}
  </div>
)

/** Four kinds of questions. */
export const ExamPictures = () => <PicturesInTurn kind="exams" pictures={[left, leftCenter, right, center]} />

/** The words of a category, and one of them. */
export const WordPictures = () => <PicturesInTurn kind="words" pictures={[words, word]} />

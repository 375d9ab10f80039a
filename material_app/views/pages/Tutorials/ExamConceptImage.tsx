import exam from 'material_app/assets/Images/img_tutorial_exam_background_concept.webp'
import styles from './ExamConceptImage.module.css'

/** A question of an exam, and how it feels to know the answer. */
export const ExamConceptImage = () => (
  <span className={styles.place}>
    <img src={exam} alt="" className={styles.exam} />
    <span dir="rtl" className={styles.message}>
      آفرین! درست بود 🎉
    </span>
  </span>
)

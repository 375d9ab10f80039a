/*
 * Shows a picture button for each entry of ways and hands the type of the pressed one to the
 * caller, which decides what to do with it.
 */
import review from 'material_app/assets/Images/img_my_leitner.svg'
import practice from 'material_app/assets/Images/img_need_practice.svg'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import styles from './PracticeOrReview.module.css'

/**
 * The order here is the order of the buttons, so type2 comes first. Without the const assertion
 * the types would widen to string and no longer fit onChosen.
 */
const ways = [
  { type: 'type2', label: 'مرور', picture: review },
  { type: 'type1', label: 'تمرین', picture: practice },
] as const

/** Two kinds of exams that call for attention in turn. */
export const PracticeOrReview = ({ onChosen }: { onChosen: (type: 'type1' | 'type2') => void }) => (
  <div className={styles.ways}>
    {ways.map(({ type, label, picture }) => (
      <Pressable key={type} onPress={() => onChosen(type)} className={styles.way}>
        <span className={styles.label}>{label}</span>
        <img src={picture} alt="" className={styles.picture} />
      </Pressable>
    ))}
  </div>
)

import { useState } from 'react'
import type { CounterBloc } from '../../../blocs/CounterBloc.ts'
import { CodeTextField } from '../../components/CodeTextField/CodeTextField.tsx'
import { AnimatedCounter } from '../../components/Texts/AnimatedCounter.tsx'
import styles from './FieldsSection.module.css'
import { KitSection } from './KitSection.tsx'

export function CodeSection({ counter }: { counter: CounterBloc }) {
  const [code, setCode] = useState('482')
  return (
    <KitSection title="CodeTextField">
      <div className={styles.wide}>
        <CodeTextField length={5} value={code} onChanged={setCode} onCompleted={() => undefined} />
      </div>
      <AnimatedCounter counter={counter} className={styles.title} />
    </KitSection>
  )
}

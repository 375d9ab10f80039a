/*
 * Shows the field for a code, partly filled, beside a running counter.
 */
import { CounterBloc } from 'material_app/blocs/account/CounterBloc.ts'
import { codeGoodFor } from 'material_app/models/SentCode.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useState } from 'react'
import { CodeTextField } from '../../components/CodeTextField/CodeTextField.tsx'
import { AnimatedCounter } from '../../components/Texts/AnimatedCounter.tsx'
import { KitSection, Piece } from './KitSection.tsx'

export function CodeSection() {
  // Made in a factory, since typing renders this component again and a bloc built right here would
  // be a new one each time.
  const counter = usePageBloc(() => new CounterBloc(codeGoodFor(120)))
  // Three of five signs, so filled and empty places both show.
  const [code, setCode] = useState('482')
  return (
    <KitSection title="A code that was sent">
      <Piece name="CodeTextField" isWide>
        <CodeTextField length={5} value={code} onChanged={setCode} onCompleted={() => undefined} />
      </Piece>
      <Piece name="AnimatedCounter">
        <AnimatedCounter counter={counter} />
      </Piece>
    </KitSection>
  )
}

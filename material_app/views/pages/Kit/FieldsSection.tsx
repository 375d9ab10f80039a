import { type ReactNode, useState } from 'react'
import { ErrorTail } from '../../components/Fields/ErrorTail.tsx'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import { CategoryCheckbox, CategoryCheckboxShimmer } from '../../components/Selection/CategoryCheckbox.tsx'
import { CheckBoxComponent } from '../../components/Selection/CheckBoxComponent.tsx'
import { CustomRadioListTile } from '../../components/Selection/CustomRadioListTile.tsx'
import { CustomSwitch } from '../../components/Selection/CustomSwitch.tsx'
import { HoverRadioListTile } from '../../components/Selection/HoverRadioListTile.tsx'
import { RadioListTileComponent } from '../../components/Selection/RadioListTileComponent.tsx'
import { RadioTileGroup } from '../../components/Selection/RadioTileGroup.tsx'
import { SwitchItemTile } from '../../components/Selection/SwitchItemTile.tsx'
import styles from './FieldsSection.module.css'
import { KitSection } from './KitSection.tsx'
import { TextsSection } from './TextsSection.tsx'

const required = (text: string) => (text.trim().length < 3 ? 'حداقل ۳ نویسه؛ at least 3 signs' : undefined)
const nothing = () => undefined

/** A piece of the width that it has on a phone. */
const Wide = ({ children }: { children: ReactNode }) => <div className={styles.wide}>{children}</div>

export function FieldsSection() {
  return (
    <>
      <KitSection title="TextFieldComponent">
        <Wide>
          <TextFieldComponent label="شماره تلفن" prefixIconAsset="ic_mobile" keyboardType="phone" />
        </Wide>
        <Wide>
          <TextFieldComponent label="Full name" prefixIconAsset="ic_profile" defaultValue="سارا Sara" />
        </Wide>
        <Wide>
          <TextFieldComponent hint="Search" prefixIconAsset="ic_search_empty" borderRadius={8} />
        </Wide>
        <Wide>
          <TextFieldComponent label="Loading" defaultValue="sara_91" isLoading />
        </Wide>
        <Wide>
          <TextFieldComponent label="Accepted" defaultValue="sara_91" suffixIconAsset="ic_single_accept" />
        </Wide>
        <Wide>
          <TextFieldComponent label="Leave me empty" validators={[required]} />
        </Wide>
        <Wide>
          <TextFieldComponent label="User name" defaultValue="sara" errorText="این نام گرفته شده است" />
        </Wide>
        <Wide>
          <TextFieldComponent label="IBAN" isIban hint="IR00 0000 0000 0000 0000 0000 00" />
        </Wide>
        <Wide>
          <TextFieldComponent hint="Grows up to five lines" maxLines={5} maxHeight={150} />
        </Wide>
        <Wide>
          <TextFieldComponent label="Opens a picker" prefixIconAsset="ic_calendar" onOverlayTap={nothing} />
        </Wide>
        <Wide>
          <TextFieldComponent label="Off" defaultValue="ali" enabled={false} />
        </Wide>
        <Wide>
          <ErrorTail message="یکی از گزینه‌ها را انتخاب کنید" />
        </Wide>
      </KitSection>
      <SelectionRows />
      <TextsSection />
    </>
  )
}

function SelectionRows() {
  const [level, setLevel] = useState('a')
  const [goals, setGoals] = useState<readonly string[]>(['سفر'])
  const [isOn, setOn] = useState(true)
  const toggle = (goal: string) => setGoals(goals.includes(goal) ? goals.filter(one => one !== goal) : [...goals, goal])
  const group = { label: 'Level', groupValue: level, onChanged: setLevel }
  return (
    <>
      <KitSection title="Radio rows">
        <RadioTileGroup {...group} className={styles.wide}>
          <RadioListTileComponent value="a" label="مبتدی" />
          <RadioListTileComponent value="b" label="Intermediate" />
        </RadioTileGroup>
        <RadioTileGroup {...group} className={styles.wide}>
          <CustomRadioListTile value="a" title="کیفیت ۷۲۰" />
          <CustomRadioListTile value="b" title="Quality 1080" />
          <CustomRadioListTile value="c" title="Downloaded already" enabled={false} />
          <CustomRadioListTile value="d" title="" isLoading />
        </RadioTileGroup>
        <RadioTileGroup {...group} className={styles.wide}>
          <HoverRadioListTile value="a" title="پوستهٔ روشن" />
          <HoverRadioListTile value="b" title="Dark theme" />
          <HoverRadioListTile value="c" title="Off" enabled={false} />
        </RadioTileGroup>
      </KitSection>
      <KitSection title="Check boxes">
        <Wide>
          {['سفر', 'Films'].map(goal => (
            <CheckBoxComponent key={goal} isChecked={goals.includes(goal)} onChanged={() => toggle(goal)}>
              {goal}
            </CheckBoxComponent>
          ))}
        </Wide>
        <Wide>
          {['سفر', 'Films'].map(goal => (
            <CategoryCheckbox key={goal} isChecked={goals.includes(goal)} onChanged={() => toggle(goal)}>
              {goal}
            </CategoryCheckbox>
          ))}
          <CategoryCheckboxShimmer />
        </Wide>
      </KitSection>
      <KitSection title="Switches">
        <CustomSwitch value={isOn} onToggle={setOn} semanticLabel="One" />
        <CustomSwitch value={!isOn} onToggle={() => setOn(!isOn)} semanticLabel="Other" />
        <CustomSwitch value onToggle={nothing} enabled={false} semanticLabel="Off" />
        <Wide>
          <SwitchItemTile title="reminder" subtitle="app_tagline" value={isOn} onChanged={setOn} />
        </Wide>
        <Wide>
          <SwitchItemTile title="app_tagline" value={isOn} onChanged={setOn} scale={0.9} />
        </Wide>
        <Wide>
          <SwitchItemTile title="loading" subtitle="app_tagline" value onChanged={nothing} enabled={false} />
        </Wide>
      </KitSection>
    </>
  )
}

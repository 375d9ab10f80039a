/*
 * Shows text fields, radio rows, check boxes and switches in their states. The text fields keep
 * their own text, while the choices are held here: RadioRows has one chosen level for its three
 * groups, and Ticks has one list of goals and one switch value. Components that look alike share
 * the same state on purpose, so a change in one can be compared at once with the others.
 */
import { useState } from 'react'
import { ErrorTail } from '../../components/Fields/ErrorTail.tsx'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import { CategoryCheckbox, CategoryCheckboxShimmer } from '../../components/Selection/CategoryCheckbox.tsx'
import { CheckBoxComponent } from '../../components/Selection/CheckBoxComponent.tsx'
import { CustomRadioListTile } from '../../components/Selection/CustomRadioListTile.tsx'
import { CustomSwitch } from '../../components/Selection/CustomSwitch.tsx'
import { RadioListTileComponent } from '../../components/Selection/RadioListTileComponent.tsx'
import { RadioTileGroup } from '../../components/Selection/RadioTileGroup.tsx'
import { SwitchItemTile } from '../../components/Selection/SwitchItemTile.tsx'
import { HoverRadioListTile } from '../Settings/HoverRadioListTile.tsx'
import styles from './FieldsSection.module.css'
import { KitSection, Piece } from './KitSection.tsx'

/**
 * Gives the message for a text that is too short and undefined for one that will do. Spaces at the
 * ends do not count: " ab " is trimmed to 2 signs and refused, "abc" passes.
 */
const required = (text: string) => (text.trim().length < 3 ? 'حداقل ۳ نویسه؛ at least 3 signs' : undefined)
const nothing = () => undefined

/**
 * Each field differs from the plain one in one or two properties, so a change in its look can be
 * traced to them. The error under "User name" is passed in from outside, while "Leave me empty"
 * gets its message from a validator.
 */
export const FieldsSection = () => (
  <>
    <KitSection title="TextFieldComponent">
      <div className={styles.fields}>
        <TextFieldComponent label="شماره تلفن" prefixIconAsset="ic_mobile" keyboardType="phone" />
        <TextFieldComponent label="Full name" prefixIconAsset="ic_profile" defaultValue="سارا Sara" />
        <TextFieldComponent hint="Search" prefixIconAsset="ic_search_empty" borderRadius={8} />
        <TextFieldComponent label="Loading" defaultValue="sara_91" isLoading />
        <TextFieldComponent label="Accepted" defaultValue="sara_91" suffixIconAsset="ic_single_accept" />
        <TextFieldComponent label="Leave me empty" validators={[required]} />
        <TextFieldComponent label="User name" defaultValue="sara" errorText="این نام گرفته شده است" />
        <TextFieldComponent label="IBAN" isIban hint="IR00 0000 0000 0000 0000 0000 00" />
        <TextFieldComponent hint="Grows up to five lines" maxLines={5} maxHeight={150} />
        <TextFieldComponent label="Opens a picker" prefixIconAsset="ic_calendar" onOverlayTap={nothing} />
        <TextFieldComponent label="Off" defaultValue="ali" enabled={false} />
      </div>
      <Piece name="ErrorTail" use="also under other choices">
        <ErrorTail message="یکی از گزینه‌ها را انتخاب کنید" />
      </Piece>
    </KitSection>
    <RadioRows />
    <Ticks />
  </>
)

/**
 * Three kinds of row, each in a RadioTileGroup of its own, all bound to the same level. Choosing
 * "b" in one group chooses it in the other two as well.
 */
function RadioRows() {
  // Has to be a value that all three groups offer, or some of them would begin with nothing
  // chosen. "a" and "b" are in each; "c" and "d" are not.
  const [level, setLevel] = useState('a')
  // Spread into each group, which keeps their label, value and handler the same.
  const group = { label: 'Level', groupValue: level, onChanged: setLevel }
  return (
    <KitSection title="Radio rows, inside a RadioTileGroup">
      <Piece name="RadioListTileComponent" use="the questions of a form" isWide>
        <RadioTileGroup {...group}>
          <RadioListTileComponent value="a" label="مبتدی" />
          <RadioListTileComponent value="b" label="Intermediate" />
        </RadioTileGroup>
      </Piece>
      <Piece name="CustomRadioListTile" use="sheets, such as that of a download’s quality" isWide>
        <RadioTileGroup {...group}>
          <CustomRadioListTile value="a" title="کیفیت ۷۲۰" />
          <CustomRadioListTile value="b" title="Quality 1080" />
          <CustomRadioListTile value="c" title="Downloaded already" enabled={false} />
          <CustomRadioListTile value="d" title="" isLoading />
        </RadioTileGroup>
      </Piece>
      <Piece name="HoverRadioListTile" use="the pages of the settings" isWide>
        <RadioTileGroup {...group}>
          <HoverRadioListTile value="a" title="پوستهٔ روشن" />
          <HoverRadioListTile value="b" title="Dark theme" />
          <HoverRadioListTile value="c" title="Off" enabled={false} />
        </RadioTileGroup>
      </Piece>
    </KitSection>
  )
}

/**
 * Both kinds of check box read the same goals, and three of the switches read the same value, so
 * they change together.
 */
function Ticks() {
  // The strings are label, key and entry at once. They have to be spelled alike here and in both
  // rows below, or the first box would not start out ticked.
  const [goals, setGoals] = useState<readonly string[]>(['سفر'])
  // The second switch shows the opposite of this value, so its handler flips isOn instead of
  // storing what it is handed. With setOn alone, turning it on would store true, which shows it as
  // off.
  const [isOn, setOn] = useState(true)
  // Takes a goal out if it is there and otherwise adds it at the end: "Films" makes the list two
  // long, and once more makes it one again. Either way a new array is stored and the old one stays
  // as it was.
  const toggle = (goal: string) => setGoals(goals.includes(goal) ? goals.filter(one => one !== goal) : [...goals, goal])
  return (
    <KitSection title="Check boxes and switches">
      <Piece name="CheckBoxComponent" use="forms and reports" isWide>
        {['سفر', 'Films'].map(goal => (
          <CheckBoxComponent key={goal} isChecked={goals.includes(goal)} onChanged={() => toggle(goal)}>
            {goal}
          </CheckBoxComponent>
        ))}
      </Piece>
      <Piece name="CategoryCheckbox" use="the categories of a word" isWide>
        {['سفر', 'Films'].map(goal => (
          <CategoryCheckbox key={goal} isChecked={goals.includes(goal)} onChanged={() => toggle(goal)}>
            {goal}
          </CategoryCheckbox>
        ))}
        <CategoryCheckboxShimmer />
      </Piece>
      <Piece name="CustomSwitch">
        <CustomSwitch value={isOn} onToggle={setOn} semanticLabel="One" />
        <CustomSwitch value={!isOn} onToggle={() => setOn(!isOn)} semanticLabel="Other" />
        <CustomSwitch value onToggle={nothing} enabled={false} semanticLabel="Off" />
      </Piece>
      <Piece name="SwitchItemTile" isWide>
        <SwitchItemTile title="notification_reminder" subtitle="app_slogan" value={isOn} onChanged={setOn} />
        <SwitchItemTile title="loading" subtitle="app_slogan" value onChanged={nothing} enabled={false} />
      </Piece>
    </KitSection>
  )
}

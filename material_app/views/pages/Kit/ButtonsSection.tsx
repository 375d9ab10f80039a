/*
 * Lays out buttons and other small things to press in their states: plain, with an icon, loading,
 * off, and in several sizes and colours. Most of them get a handler that does nothing, so a press
 * shows just what the component does by itself. State is kept in two places: SmallButtons
 * remembers one toggle, and Vanishing remembers which of its buttons were pressed. ButtonsSection
 * ends with SmallButtons, which in turn shows Vanishing as one of its pieces.
 */
import { useState } from 'react'
import { FloatingButton } from '../../components/Buttons/AppFloatingActionButton.tsx'
import { AppIconButton } from '../../components/Buttons/AppIconButton.tsx'
import { ButtonPair } from '../../components/Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { TextButtonTavikComponent } from '../../components/Buttons/TextButtonTavikComponent.tsx'
import { ToggleButton } from '../../components/Buttons/ToggleButton.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { RatingBarComponent } from '../../components/Rating/RatingBarComponent.tsx'
import { StaticRatingBarComponent } from '../../components/Rating/StaticRatingBarComponent.tsx'
import { GridListTogglerComponent } from '../../components/Tiles/GridListTogglerComponent.tsx'
import { ProgressableTapTavikComponent } from '../ForceUpdatePage/ProgressableTapTavikComponent.tsx'
import { AnimatedGlow } from '../Titles/AnimatedGlow.tsx'
import { ScaleOnTapWidget } from '../Tutorials/ScaleOnTapWidget.tsx'
import { KitSection, Piece } from './KitSection.tsx'

/**
 * Stands in wherever a component needs a handler but the page has nothing to do.
 */
const nothing = () => undefined
/**
 * One element serves several buttons. React treats an element as a mere description, so each place
 * still gets a picture of its own.
 */
const icon = <CustomAssetPicture asset="ic_arrow_right" size={18} />

/**
 * Each section takes one component through its states, with Persian and English labels side by
 * side, so that both writing directions can be compared. A fixed width of 140 keeps the buttons of
 * a row comparable; the last ElevatedButtonTavikComponent goes without it to show the width it
 * takes by itself. The outline button that is off gets no handler instead of enabled={false}, and
 * the last text button has neither a handler nor an address.
 */
export const ButtonsSection = () => (
  <>
    <KitSection title="ElevatedButtonTavikComponent">
      <ElevatedButtonTavikComponent label="ورود" onPressed={nothing} width={140} />
      <ElevatedButtonTavikComponent label="Continue" icon={icon} onPressed={nothing} width={140} />
      <ElevatedButtonTavikComponent label="Loading" isLoading onPressed={nothing} width={140} />
      <ElevatedButtonTavikComponent label="Off" enabled={false} onPressed={nothing} width={140} />
      <ElevatedButtonTavikComponent label="Small" size="small" onPressed={nothing} width={140} />
      <ElevatedButtonTavikComponent label="Large" size="large" onPressed={nothing} width={140} />
      <ElevatedButtonTavikComponent label="Tall" size="tall" onPressed={nothing} width={140} />
      <ElevatedButtonTavikComponent label="As wide as its place, up to 358" onPressed={nothing} />
    </KitSection>
    <KitSection title="FilledButtonTavikComponent">
      <FilledButtonTavikComponent label="ذخیره" onPressed={nothing} />
      <FilledButtonTavikComponent label="Leading" leading={icon} onPressed={nothing} />
      <FilledButtonTavikComponent label="Trailing" trailing={icon} onPressed={nothing} />
      <FilledButtonTavikComponent label="Loading" isLoading onPressed={nothing} />
      <FilledButtonTavikComponent label="Off" enabled={false} onPressed={nothing} />
      <FilledButtonTavikComponent
        label="Amber"
        backgroundColor="var(--secondary)"
        foregroundColor="#000"
        onPressed={nothing}
      />
    </KitSection>
    <KitSection title="OutlineButtonTavikComponent">
      <OutlineButtonTavikComponent label="انصراف" onPressed={nothing} width={140} />
      <OutlineButtonTavikComponent label="With icon" icon={icon} onPressed={nothing} width={140} />
      <OutlineButtonTavikComponent label="Loading" isLoading onPressed={nothing} width={140} />
      <OutlineButtonTavikComponent label="Off" width={140} />
    </KitSection>
    <KitSection title="TextButtonTavikComponent">
      <TextButtonTavikComponent
        label="بازگشت"
        icon={<CustomAssetPicture asset="ic_back" />}
        onPressed={nothing}
        padding={8}
      />
      <TextButtonTavikComponent label="A link" href="/" />
      <TextButtonTavikComponent label="Only text" />
    </KitSection>
    <KitSection title="TapTavikComponent">
      <TapTavikComponent onTap={nothing} padding="8px 16px" hoverEffect>
        Tap me
      </TapTavikComponent>
      <TapTavikComponent onTap={nothing} padding="8px 16px" backgroundColor="var(--primary-container)">
        Filled
      </TapTavikComponent>
      <TapTavikComponent isLoading padding="8px 16px">
        Loading
      </TapTavikComponent>
      <TapTavikComponent onTap={nothing} enabled={false} padding="8px 16px">
        Off
      </TapTavikComponent>
    </KitSection>
    <SmallButtons />
  </>
)

/**
 * Components with too few states for a section of their own. As the heading names none of them,
 * each is wrapped in a Piece that carries its name.
 */
function SmallButtons() {
  // The new value is the opposite of what the button hands over, not of isLiked: true is stored as
  // false. This relies on ToggleButton passing the state from before the press; if it passed the
  // new one, the same value would be stored again and the button would seem stuck.
  const [isLiked, setLiked] = useState(true)
  // Values that are fixed here do not react to a press: the download stays at 0.46 and the static
  // rating at 3.5, which lies between two whole stars. ButtonPair comes twice, with short labels
  // and with a long one beside an icon, to show how the pair shares its room.
  return (
    <KitSection title="Further buttons">
      <Piece name="AppIconButton">
        <AppIconButton icon={<CustomAssetPicture asset="ic_share" />} semanticLabel="Share" onPressed={nothing} />
      </Piece>
      <Piece name="FloatingButton">
        <FloatingButton onTap={nothing} />
      </Piece>
      <Piece name="ToggleButton">
        <ToggleButton
          icon={<CustomAssetPicture asset="ic_rating" size={16} />}
          label="12"
          isSelected={isLiked}
          onTap={was => setLiked(!was)}
        />
      </Piece>
      <Piece name="GridListTogglerComponent">
        <GridListTogglerComponent />
      </Piece>
      <Piece name="AnimatedGlow">
        <AnimatedGlow animate glowColor="var(--secondary)">
          <AppIconButton icon={<CustomAssetPicture asset="ic_bell" />} semanticLabel="Subscribe" onPressed={nothing} />
        </AnimatedGlow>
      </Piece>
      <Piece name="RatingBarComponent" use="one to five whole stars">
        <RatingBarComponent onRatingUpdate={nothing} />
      </Piece>
      <Piece name="StaticRatingBarComponent">
        <StaticRatingBarComponent rating={3.5} label="Rate" onTap={nothing} />
      </Piece>
      <Piece name="ScaleOnTapWidget">
        <ScaleOnTapWidget onTap={nothing}>Press me</ScaleOnTapWidget>
      </Piece>
      <Piece name="ProgressableTapTavikComponent" use="starts a download and becomes its bar">
        <ProgressableTapTavikComponent progress={0.46} label="Update" onTap={nothing} />
      </Piece>
      <Piece name="Pressable" use="off or gone after a press, it hands the focus on" isWide>
        <Vanishing />
      </Piece>
      <Piece name="ButtonPair" use="the answers of a dialog" isWide>
        <ButtonPair>
          <FilledButtonTavikComponent label="نه" width={Number.POSITIVE_INFINITY} onPressed={nothing} />
          <OutlineButtonTavikComponent label="بله" onPressed={nothing} />
        </ButtonPair>
        <ButtonPair>
          <FilledButtonTavikComponent label="Watch it in the browser" leading={icon} onPressed={nothing} />
          <OutlineButtonTavikComponent label="بستن" onPressed={nothing} />
        </ButtonPair>
      </Piece>
    </KitSection>
  )
}

/**
 * Lets a button lose its use while it has the focus, in two ways: the first two stay in place but
 * are turned off, the third leaves the page. The last one depends on no state, so there is a
 * button left to move to, and it brings the others back.
 */
function Vanishing() {
  // Names in the order in which they were pressed. After "Off" and then "Gone" it holds both,
  // while "Off too" can still be pressed.
  const [pressed, setPressed] = useState<readonly string[]>([])
  // On an array, includes compares whole entries, so "Off too" does not count as "Off". With one
  // joined string it would.
  const isPressed = (name: string) => pressed.includes(name)
  // Called while rendering, it returns the handler for one name. The handler stores a new array,
  // because React skips an update that hands it the same object again.
  const press = (name: string) => () => setPressed([...pressed, name])
  // The name as key keeps a button the same element when it is turned off, so this tries a change
  // of state and not a replacement. For "Gone" the condition yields false, which React renders as
  // nothing.
  return (
    <>
      {['Off', 'Off too'].map(name => (
        <FilledButtonTavikComponent key={name} label={name} enabled={!isPressed(name)} onPressed={press(name)} />
      ))}
      {!isPressed('Gone') && <FilledButtonTavikComponent label="Gone" onPressed={press('Gone')} />}
      <FilledButtonTavikComponent label="Again" onPressed={() => setPressed([])} />
    </>
  )
}

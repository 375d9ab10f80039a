import { pageStack, pathOf } from 'material_app/router/navigation.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { translate, useText } from 'material_app/utils/texts.ts'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Leitner, type LeitnerType } from 'shared/models/Leitner.ts'
import type { Word } from 'shared/models/Word.ts'
import { showMiniBanner } from '../../components/Banners/showMiniBanner.tsx'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { useBox } from '../../components/Leitner/useBox.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { OptionsSheet } from '../../components/Sheets/OptionsSheet.tsx'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { useWord } from '../../components/Words/useWord.ts'
import { wordCommands } from '../../components/Words/wordCommands.tsx'
import styles from './WordInfoPage.module.css'

interface Props {
  word: Word
  /** Its box may be the user's own: then more can be done. */
  isUserBox: boolean
  /** Begins with the categories of the word, which only those in a box of the user's own have. */
  opensCategories: boolean
}

/** What can be done with the word of a page. The page closes when the word is deleted. */
export const WordMenu = (props: Props) =>
  props.isUserBox || props.opensCategories ? <MenuInBox {...props} /> : <Menu word={props.word} />

function MenuInBox({ word, isUserBox, opensCategories }: Props) {
  const asked = Leitner.create({ id: word.leitner_id, type: isUserBox ? 'user' : undefined })
  const boxType = useBox(usePageBloc(() => locator().boxes.ask(asked), 'box'))?.type
  const knownType = useBloc(locator().boxes, boxes => boxes.of(Leitner.create({ id: asked.id }))?.type)
  useCategories(word, opensCategories && boxType === 'user')
  return <Menu word={word} boxType={isUserBox ? (boxType ?? knownType) : undefined} />
}

/** Opens the categories once: neither a reload nor the way back does it again. */
function useCategories(word: Word, isAsked: boolean): void {
  const { id, address, extra } = usePage()
  const isOpened = useRef(false)
  const open = useEffectEvent(async () => {
    if (isOpened.current) return
    isOpened.current = true
    await pageStack().keepExtra(id, extra, pathOf(address))
    wordCommands(word, 'user')
      .find(({ name }) => name === 'move')
      ?.run()
  })
  useEffect(() => {
    if (isAsked) void open()
  }, [isAsked])
}

function Menu({ word: read, boxType }: { word: Word; boxType?: LeitnerType }) {
  const text = useText()
  const { close } = usePage()
  const word = useWord(read) ?? read
  const leave = () => {
    close()
    showMiniBanner({ content: translate('removed_from_leitner'), closeIcon: translate('ok') })
  }
  const showOptions = () => {
    const items = wordCommands(word, boxType, { onDeleted: leave }).map(({ label, icon, run }) => ({
      title: text(label),
      icon,
      onTap: run,
    }))
    void showAdaptiveDialog(() => <OptionsSheet items={items} />)
  }
  return (
    <Pressable onPress={showOptions} semanticLabel={text('more_options')} className={styles.round}>
      <CustomAssetPicture asset="ic_dots" />
    </Pressable>
  )
}

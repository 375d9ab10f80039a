import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/utils/locator.ts'
import { translate } from 'material_app/utils/texts.ts'
import { Leitner, type LeitnerType } from 'shared/models/Leitner.ts'
import type { Word } from 'shared/models/Word.ts'
import { showMiniBanner } from '../../components/Banners/showMiniBanner.tsx'
import { useBox } from '../../components/Leitner/useBox.ts'
import { CommandMenu } from '../../components/Menus/CommandMenu.tsx'
import { useWord } from '../../components/Words/useWord.ts'
import { wordCommands } from '../../components/Words/wordCommands.tsx'

interface Props {
  word: Word
  /** A box that may be the user's own: then more can be done. */
  leitnerId: number | undefined
}

/** What can be done with the word of a page. Without the word there is no page. */
export const WordMenu = ({ word, leitnerId }: Props) =>
  leitnerId === undefined ? <Menu word={word} /> : <MenuInBox word={word} leitnerId={leitnerId} />

function MenuInBox({ word, leitnerId }: { word: Word; leitnerId: number }) {
  const answer = usePageBloc(() => locator().boxes.ask(Leitner.create({ id: leitnerId, type: 'user' })), 'box')
  return <Menu word={word} boxType={useBox(answer)?.type} />
}

function Menu({ word: read, boxType }: { word: Word; boxType?: LeitnerType }) {
  const { close } = usePage()
  const word = useWord(read) ?? read
  const leave = () => {
    close()
    showMiniBanner({ content: translate('removed_from_leitner'), closeIcon: translate('ok') })
  }
  return <CommandMenu commands={() => wordCommands(word, boxType, leave)} />
}

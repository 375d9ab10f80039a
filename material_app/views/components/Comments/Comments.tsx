import { CommentBloc } from 'material_app/blocs/social/CommentBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import type { ReactNode } from 'react'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { CommentInputComponent } from './CommentInputComponent.tsx'
import { CommentList } from './CommentList.tsx'
import styles from './Comments.module.css'

interface Props {
  about: Media
  /** Stands above, such as the choice of what is talked about. */
  header?: ReactNode
}

const keyOf = (media: Media) => `comments on ${media.kind} ${mediaInfo(media).mediaId}`

/** What is said of a title, on its page. */
export const Comments = ({ about, header }: Props) => (
  <div className={styles.comments}>
    {header}
    <CommentsOnMedia key={keyOf(about)} media={about} />
  </div>
)

/** Lives as long as the page: what was read about another title is there again. */
export const useCommentsOn = (media: Media) => usePageBloc(() => new CommentBloc(media), keyOf(media))

function CommentsOnMedia({ media }: { media: Media }) {
  const bloc = useCommentsOn(media)
  return (
    <>
      <CommentInputComponent bloc={bloc} />
      <CommentList bloc={bloc} />
    </>
  )
}

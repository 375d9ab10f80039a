/*
 * Logs the tap, then opens the player with the teacher's video, if there is one with a media key.
 */
import type { LearnTutorialBloc } from 'material_app/blocs/tutorials/LearnTutorialBloc.ts'
import { locationUpTo, pushRoute } from 'material_app/router/navigation.ts'
import { translate } from 'material_app/utils/texts.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'

/** The teacher's video plays above the tutorial, which waits for the user to come back. */
export function watchTeacherVideo(tutorial: LearnTutorialBloc<string>): void {
  const { teacherVideo } = tutorial
  // Logged before the checks, so a tap counts even when nothing can be played.
  tutorial.log('LearnTutorialTeacherVideoClicked')
  if (!teacherVideo) return
  const { mediaKey } = mediaInfo(teacherVideo)
  if (!mediaKey) return
  const argument = VideoPlayerArgument.create({
    id: teacherVideo.id,
    type: 'stream',
    media: teacherVideo,
    playerLastRoute: translate('home'),
    category: teacherVideo.title ?? '',
    enableTimer: true,
    shouldContinue: Boolean(teacherVideo.last_time),
  })
  // Nothing is paused here: the effect cleanup in TutorialPage rests the tutorial once its page is
  // covered.
  void pushRoute(`${locationUpTo()}/videoPlayer/${mediaKey}`, VideoPlayerArgument.toJson(argument))
}

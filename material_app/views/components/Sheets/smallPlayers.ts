/** The small players that are playing inside pages, by a name of their own. */
export const playingControllers = new Map<string, { pause(): Promise<void> | void }>()

export async function stopSmallPlayers(): Promise<void> {
  for (const [name, controller] of playingControllers) {
    await controller.pause()
    playingControllers.delete(name)
  }
}

let isOurs = true

const probe = globalThis.document?.createElement('video')
if (probe) {
  probe.volume = 0.5
  setTimeout(() => {
    isOurs = probe.volume === 0.5
  })
}

/** False on devices that leave the volume to their own keys: what a page sets they take back a moment later. */
export const canSetVolume = (): boolean => isOurs

const hex = (number: string): string => Number(number).toString(16).padStart(2, '0')

/** Whether the device plays a codec, called as playlists do. True where nobody can tell, as in a service worker. */
export function canDecode(codec: string): boolean {
  // Some phones have only the managed one.
  const here = globalThis as { readonly [name in 'ManagedMediaSource' | 'MediaSource']?: typeof MediaSource }
  // Old playlists say "avc1.66.30" and mean "avc1.42001e".
  const name = codec.replace(/^avc1\.(\d+)\.(\d+)$/, (_, profile, level) => `avc1.${hex(profile)}00${hex(level)}`)
  return (here.ManagedMediaSource ?? here.MediaSource)?.isTypeSupported(`video/mp4; codecs="${name}"`) ?? true
}

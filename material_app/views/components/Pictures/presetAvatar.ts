const faces = import.meta.glob<string>('../../../assets/Images/Avatars/*.svg', {
  eager: true,
  query: '?url&no-inline',
  import: 'default',
})

/** Spreads names over the faces (32-bit FNV-1a). */
export function presetAvatarNumber(name: string): number {
  let hash = 0x811c9dc5
  for (let index = 0; index < name.length; index++) {
    hash = Math.imul(hash ^ name.charCodeAt(index), 0x01000193)
  }
  return ((hash & 0x7fffffff) % 30) + 1
}

/** The address of a drawn face: for the same name always the same one. */
export const presetAvatar = (name: string): string | undefined =>
  faces[`../../../assets/Images/Avatars/avatar_${String(presetAvatarNumber(name)).padStart(2, '0')}.svg`]

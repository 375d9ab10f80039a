/** Spreads names over the thirty faces (32-bit FNV-1a). */
function faceOf(name: string): number {
  let hash = 0x811c9dc5
  for (let index = 0; index < name.length; index++) {
    hash = Math.imul(hash ^ name.charCodeAt(index), 0x01000193)
  }
  return ((hash & 0x7fffffff) % 30) + 1
}

/** The address of a drawn face: for the same name always the same one. */
export const presetAvatar = (name: string): string => `/avatars/avatar_${String(faceOf(name)).padStart(2, '0')}.svg`

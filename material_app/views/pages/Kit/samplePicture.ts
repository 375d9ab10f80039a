/** A picture of the local backend. */
export const samplePicture = (name: string): string => new URL(`/media/pictures/${name}.webp`, location.href).href

/**
 * Fetches pictures before they show. As long as the result is held, they also show without a connection, whatever their
 * server says about keeping them.
 */
export const keepPictures = (addresses: readonly string[]): readonly HTMLImageElement[] =>
  [...new Set(addresses)].map(address => Object.assign(new Image(), { src: address }))

/*
 * Sets or removes the user's picture; both calls answer with a `User`, and only the upload can
 * report progress.
 */
import { User } from '../../models/User.ts'
import { area } from '../area.ts'

export const FileApiProvider = area('v1/user/profile/', ({ post, delete: remove }) => ({
  /** `avatar` is the picture in base64. */
  uploadAvatar: (avatar: string, onProgress?: (sent: number, total: number) => void) =>
    post('avatar-base64', User, { avatar }, { onProgress }),
  deleteAvatar: () => remove('avatar', User),
}))

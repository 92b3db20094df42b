/** What `KvnUploaderNew` holds of a picture. */
export type Photo = string | { url: string }

export const urlsOf = (photos: readonly Photo[]) => photos.map(photo => (typeof photo === 'string' ? photo : photo.url))

const SIZE = 32;

/** What the image view shows until a picture has come. */
export const blurPlaceholder = (blurhash: string) => ({ blurhash, width: SIZE, height: SIZE });

/** The blurred picture behind a hash. */
export const getBlur = (blurhash: string) => ({ blurhash });

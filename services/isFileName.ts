/** Whether a text names a file, and nothing else: no folder, and no way out of one. */
export const isFileName = (text: string): boolean =>
  text.length <= 200 && /^[\w-]+(\.[\w-]+)+$/.test(text);

/**
 * Offers a text to the user's other apps. A browser that cannot do so puts it on the clipboard, and
 * the answer is true.
 */
export async function share(text: string): Promise<boolean> {
  if (!('share' in navigator)) {
    await (navigator as Navigator).clipboard.writeText(text);
    return true;
  }
  try {
    await navigator.share({ text });
  } catch (failure) {
    // Closing the sheet without a choice is no failure.
    if ((failure as Error).name !== 'AbortError') throw failure;
  }
  return false;
}

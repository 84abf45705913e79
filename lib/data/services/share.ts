/** A page under plain HTTP is given no clipboard, but may copy what is selected on it. */
function copySelection(text: string): void {
  const copied = document.createElement('pre');
  copied.textContent = text;
  document.body.append(copied);
  getSelection()?.selectAllChildren(copied);
  const isCopied = document.execCommand('copy');
  copied.remove();
  if (!isCopied) throw new Error('The browser does not let the page copy.');
}

/**
 * Offers a text to the user's other apps. A browser that cannot do so puts it on the clipboard, and
 * the answer is true.
 */
export async function share(text: string): Promise<boolean> {
  if (!('share' in navigator)) {
    const { clipboard } = navigator as Partial<Navigator>;
    await (clipboard ? clipboard.writeText(text) : copySelection(text));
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

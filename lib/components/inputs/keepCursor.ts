import { Platform, type TextInputChangeEvent } from 'react-native';

/**
 * Where a field shows another text than was typed, a browser moves the cursor to the end: this puts
 * it back to where the user is typing.
 */
export function keepCursor(event: TextInputChangeEvent, typed: string, shown: string): void {
  if (shown === typed || Platform.OS !== 'web') return;
  const field: unknown = event.target;
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)) return;
  const cursor = (field.selectionStart ?? typed.length) + shown.length - typed.length;
  queueMicrotask(() => {
    // An e-mail field has no cursor to ask for or to set.
    if (field.selectionStart !== null) field.setSelectionRange(cursor, cursor);
  });
}

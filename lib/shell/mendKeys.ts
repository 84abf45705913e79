import { Platform } from 'react-native';

/** By key, what React Native for browsers leaves alone when that key is pressed on it. */
const overlooked: Record<string, string> = {
  ' ': 'div:is([role="switch"], [role="checkbox"], [role="radio"], [role="tab"])',
  Enter: 'div[role="link"]',
};

/** Has the keyboard press every control that a finger can. */
export function mendKeys(): void {
  if (Platform.OS !== 'web') return;
  const press = (event: KeyboardEvent) => {
    const control = event.target as HTMLElement;
    const selector = overlooked[event.key];
    if (!selector || !control.matches(selector)) return;
    event.preventDefault();
    if (!event.repeat) control.click();
  };
  // Controls let no key pass that they know.
  document.addEventListener('keydown', press, true);
}

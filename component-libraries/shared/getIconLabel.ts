/**
 * Turns an icon's name into a label that can be read aloud. The table is asked first, with the
 * hyphenated name as its key, and gives the purpose of icons whose names describe only their
 * looks. A name that is not in it is made readable itself, and a missing name gives an empty
 * label.
 */
const labels: Record<string, string> = {
  'account-box': 'Profile',
  'account-circle': 'Profile',
  'add-shopping-cart': 'Add to cart',
  announcement: 'Report',
  'arrow-back': 'Back',
  'arrow-back-ios': 'Back',
  'arrow-forward-ios': 'Open',
  'arrow-right-alt': 'Continue',
  bookmark: 'Save',
  'bookmark-border': 'Save',
  'border-color': 'Write',
  cancel: 'Close',
  'chat-bubble-outline': 'Comment',
  'check-box': 'Select',
  'check-box-outline-blank': 'Select',
  'chevron-left': 'Back',
  'chevron-right': 'Open',
  clear: 'Close',
  'delete-forever': 'Delete',
  'delete-outline': 'Delete',
  favorite: 'Like',
  'favorite-border': 'Like',
  'ios-share': 'Share',
  'keyboard-control': 'More',
  messenger: 'Comment',
  'messenger-outline': 'Comment',
  'more-vert': 'More',
  'notifications-none': 'Notifications',
  'notifications-off': 'Mute',
  'remove-circle': 'Remove',
  'shopping-cart': 'Cart',
  'visibility-off': 'Hide',
};

/** What an icon stands for, in words: for people who hear the screen, and for tests. */
export function getIconLabel(name: string | null | undefined): string {
  if (!name) return '';
  const words = name.replaceAll('-', ' ');
  // Without an entry, 'photo-camera' becomes 'Photo camera'.
  return labels[name] ?? words.charAt(0).toUpperCase() + words.slice(1);
}

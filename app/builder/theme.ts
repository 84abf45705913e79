import type { TextAttributes } from '../../lib/types';

/** The colours of the screens, besides those of the branding ("@primary", "@text", …). */
export const colors = {
  /** Texts and icons of second rank. */
  muted: '#6b6762',
  /** The ground of cards, chips and search bars. */
  surface: '#f4f2ef',
  divider: '#e8e6e3',
  /** The frame of a field. */
  border: '#c9c5c0',
  heart: '#9b0505',
  star: '#b07d00',
  success: '#4a6340',
  error: '#b3261e',
} as const;

/** The kinds of text on the screens, from the largest to the smallest. */
export const fonts = {
  heading: { fontFamily: '@heading', fontSize: 20, fontWeight: '500', color: '@primary' },
  amount: { fontSize: 20, fontWeight: '700', color: '@primary' },
  title: { fontSize: 18, fontWeight: '500', color: '@primary' },
  row: { fontSize: 16, color: '@text' },
  strong: { fontSize: 15, fontWeight: '700', color: '@primary' },
  body: { fontSize: 15, color: '@text' },
  link: { fontSize: 14, fontWeight: '500', color: '@primary', textDecoration: 'underline' },
  note: { fontSize: 14, color: colors.muted },
  caption: { fontSize: 13, color: colors.muted },
} as const satisfies Record<string, TextAttributes>;

export const centred = { textAlignment: 'center' } as const;
export const flushRight = { textAlignment: 'right' } as const;

/** The look of a section that stands out from the page. */
export const cardStyle = { backgroundColor: colors.surface, borderRadius: 12 } as const;

/*
 * Checks which nesting arrange finds for a set of boxes, and where its parts begin. Both tests use
 * a region 390 wide that starts at the origin. The table compares a whole tree as one short text,
 * which leaves out regions; the last test looks at those.
 */
import type { ScreenObject } from '../../types';
import { arrange, type Arrangement } from './arrange';

const box = (id: string, x: number, y: number, width: number, height: number) =>
  ({ id, type: 'group', attributes: { x, y, width, height } }) as ScreenObject;

/** The arrangement as text: rows in "()", columns in "[]", layers in "{}". */
function describeParts(part: Arrangement): string {
  if (part.type === 'object') return part.object.id;
  const [open, close] = { rows: '()', columns: '[]', layers: '{}' }[part.type];
  return `${open}${part.parts.map(describeParts).join(' ')}${close}`;
}

const at = (objects: ScreenObject[]) => arrange(objects, { x: 0, y: 0, width: 390 });

// In the interlocked case neither axis has a gap and no two boxes overlap, so the first box, a,
// gets a layer of its own. Of the rest, c ends at x 100 where d begins, and b ends at y 200 where
// d begins.
test.each<[string, string, ScreenObject[]]>([
  [
    'below each other, in any order',
    '(a b)',
    [box('b', 16, 60, 100, 20), box('a', 16, 0, 358, 60)],
  ],
  ['side by side', '[a b]', [box('a', 16, 0, 100, 90), box('b', 130, 20, 200, 40)]],
  [
    'a picture beside two lines, over a button',
    '([photo (name price)] buy)',
    [
      box('photo', 0, 0, 80, 80),
      box('name', 90, 0, 300, 20),
      box('price', 90, 30, 300, 20),
      box('buy', 0, 100, 390, 48),
    ],
  ],
  [
    'texts over a picture',
    '{photo (title subtitle)}',
    [
      box('photo', 0, 0, 390, 300),
      box('title', 16, 200, 300, 30),
      box('subtitle', 16, 240, 300, 20),
    ],
  ],
  [
    'around each other, with no straight line between them',
    '{a [c (b d)]}',
    [
      box('a', 0, 0, 200, 100),
      box('b', 200, 0, 100, 200),
      box('c', 0, 100, 100, 200),
      box('d', 100, 200, 200, 100),
    ],
  ],
])('objects stand %s', (_, expected, objects) => {
  expect(describeParts(at(objects))).toBe(expected);
});

test('a region reaches from its first object to where the next one begins', () => {
  // Column a ends at 10 + 100 = 110, which leaves b 390 - 110 = 280. The second row begins at 55,
  // where the first ends, and not at c's own 80.
  const arrangement = at([
    box('a', 10, 5, 100, 50),
    box('b', 150, 5, 200, 50),
    box('c', 0, 80, 390, 9),
  ]);
  expect(arrangement).toMatchObject({
    parts: [
      {
        parts: [{ region: { x: 0, y: 5, width: 110 } }, { region: { x: 110, y: 5, width: 280 } }],
      },
      { region: { x: 0, y: 55, width: 390 } },
    ],
  });
});

/** Run by jest: the kinds of fault that the layout of the screens is searched for. */
import { render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Pressable, ScrollView, Text, View, type ViewStyle } from 'react-native';
import { findLayoutFaults } from './testing/layout/findLayoutFaults';
import type { Drawn } from './testing/layout/hosts';
import { loadLayout } from './testing/layout/layOut';

const phone = { width: 390, height: 844 };

/** Messages in a list in a list, in bubbles that fill their places. */
const conversation = (place: ViewStyle) => (
  <ScrollView>
    <View>
      {[...'ABCDEFGH'].map((letter) => (
        <View key={letter}>
          <View>
            <View style={place}>
              <View style={{ flexGrow: 1 }}>
                <Text style={{ lineHeight: 40 }}>{letter}</Text>
              </View>
            </View>
          </View>
        </View>
      ))}
    </View>
  </ScrollView>
);

/**
 * The height follows from the width: a picture 390 wide is 195 high. The two styles decide where a
 * margin goes, since 16 on the picture itself counts as a fault and 16 on the view around it does
 * not.
 */
const picture = (around: ViewStyle, style: ViewStyle) => (
  <View style={around}>
    <View style={{ aspectRatio: 2, ...style }} />
  </View>
);

/**
 * A row does not stretch its children sideways, so without a width this empty button is 44 high
 * but 0 wide.
 */
const button = (style: ViewStyle) => (
  <View style={{ flexDirection: 'row' }}>
    <Pressable style={{ height: 44, ...style }} onPress={() => undefined} />
  </View>
);

/**
 * The bar stands on 48 of padding. Without a backgroundColor that lowest part stays bare, while
 * 'white' carries the colour down to the foot of the screen.
 */
const footer = (backgroundColor?: string) => (
  <View
    style={{ position: 'absolute', bottom: 0, width: '100%', paddingBottom: 48, backgroundColor }}
  >
    <View style={{ height: 64, backgroundColor: 'white' }} />
  </View>
);

// Each row names a fault, then gives a layout that has it and one that does not. The name is also
// the text that each finding must contain, so it has to match the wording of findLayoutFaults. In
// the row 'out of sight', a margin of 360 puts the button at 360 to 404, past the phone's 390,
// while 300 lets it end at 344.
test.each<[string, ReactNode, ReactNode]>([
  [
    'far higher than its content',
    conversation({ alignSelf: 'flex-start' }),
    conversation({ flexDirection: 'row' }),
  ],
  ['leaves a strip beside it', picture({}, { marginTop: 16 }), picture({ marginTop: 16 }, {})],
  ['no room to tap', button({}), button({ width: 44 })],
  ['out of sight', button({ width: 44, marginLeft: 360 }), button({ width: 44, marginLeft: 300 })],
  ['ends above the foot of the screen', footer(), footer('white')],
])('%s', async (fault, broken, mended) => {
  const layOut = await loadLayout();
  const find = (content: ReactNode) => {
    // The screen object stands for the latest render, so the tree is read at once, before the next
    // call draws other content.
    render(<View>{content}</View>);
    return findLayoutFaults(layOut(screen.toJSON() as unknown as Drawn, phone), phone);
  };
  expect(find(mended)).toEqual([]);
  const faults = find(broken);
  // Needed because the loop below would also pass on an empty list.
  expect(faults).not.toEqual([]);
  for (const found of faults) expect(found).toContain(fault);
});

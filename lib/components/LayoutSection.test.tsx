/*
 * Draws one layout section with each background style and looks at two things: whether the root
 * has its border and whether a picture is present. The child label has to be visible in all three
 * cases.
 */
import { screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { createSituation } from '../data/testing/evaluation';
import type { SectionObject } from '../types';
import { drawObject } from './testing/drawObject';

const box = { x: 0, y: 0, width: 300, height: 200 };

test.each([
  ['color', { isFramed: true, hasPicture: false }],
  ['image', { isFramed: true, hasPicture: true }],
  ['none', { isFramed: false, hasPicture: false }],
] as const)('a layout section with the background %s is %j', (backgroundStyle, look) => {
  // Border and file name are set for each case, so any difference in the look comes from
  // `backgroundStyle` alone.
  const section: SectionObject = {
    id: 'section',
    type: 'LAYOUT_SECTION',
    attributes: { ...box, backgroundStyle, borderWidth: 2, filename1x: 'ground.png' },
    children: [{ id: 'title', type: 'label', attributes: { ...box, text: 'Coats' } }],
  };
  drawObject(section, createSituation().store);
  expect(screen.getByText('Coats')).toBeVisible();
  expect({
    isFramed: StyleSheet.flatten(screen.root.props.style).borderWidth === 2,
    hasPicture: screen.UNSAFE_queryByType(Image) !== null,
  }).toEqual(look);
});

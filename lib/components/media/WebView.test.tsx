/*
 * Checks the address that a web view ends up with: a missing scheme becomes https, a space is
 * escaped, and no address gives a blank page.
 */
import { screen } from '@testing-library/react-native';
import { createSituation } from '../../data/testing/evaluation';
import { drawObject } from '../testing/drawObject';

test.each([
  ['korve.example/size guide', 'https://korve.example/size%20guide'],
  [undefined, 'about:blank'],
])('a web view with the address %s shows %s', (uri, shown) => {
  const attributes = { x: 0, y: 0, width: 300, height: 200, name: 'Sizes', uri };
  drawObject({ id: 'page', type: 'webView', attributes }, createSituation().store);
  // The object's name is passed on as the label, by which the page is found here.
  expect(screen.getByLabelText('Sizes')).toHaveProp('source', { uri: shown });
});

/*
 * Checks that texts become addresses that can be opened, that encoding a text can be undone, and
 * that links yield a screen with its parameters.
 */
import { parseURL } from './parseURL';
import { decodeURL, encodeURL, normalizeURL } from './urls';

test.each([
  ['shop.example/new coats', 'https://shop.example/new%20coats'],
  ['http://shop.example/a+b', 'http://shop.example/a%20b'],
  ['mailto:a+b@shop.example', 'mailto:a+b@shop.example'],
  ['tel:+123', 'tel:+123'],
  ['', ''],
])('%s opens as %s', (text, url) => {
  expect(normalizeURL(text)).toBe(url);
});

test('a text survives the way through an address', () => {
  // `encodeURIComponent` leaves the single quote alone, so this one tests the extra step of
  // `encodeURL`. The plus sign travels as `%2B`, which `decodeURL` does not take for a space.
  const text = `it's "1 + 1"`;
  expect(encodeURL(text)).not.toMatch(/['"]/);
  expect(decodeURL(encodeURL(text))).toBe(text);
  expect(decodeURL('a+b')).toBe('a b');
});

/**
 * The number 5 comes back as the text '5', just as from `params[id]=5`.
 */
const params = encodeURIComponent('{"id":5}');

test.each([
  [`korve://open/app?screen=s1&params=${params}`, { screen: 's1', params: { id: '5' } }],
  ['http://shop/?screen=s1&prevScreen=s0', { screen: 's1', prevScreen: 's0' }],
  ['http://shop/?screen=s1&params[id]=5', { screen: 's1', params: { id: '5' } }],
  ['http://shop/?screen=s1&params={broken', { screen: 's1', params: {} }],
  ['screen=s1', { screen: 's1' }],
  [undefined, {}],
])('the link %s', (link, route) => {
  expect(parseURL(link)).toEqual(route);
});

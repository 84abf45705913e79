/*
 * Draws a piece of HTML with the renderer's real package and checks the looks, the tags left out
 * and the opening of a link.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { QuenbriskHTMLRenderer } from './QuenbriskHTMLRenderer';

// Phones get the package's sources, which behave otherwise than what it has compiled.
jest.mock('react-native-render-html', () => jest.requireActual('react-native-render-html/src'));

const html = `<div><b>Sale</b> <a href="https://korve.example/">Shop</a></div>
  <p>Small print</p><h2>Old</h2><script>steal()</script><iframe>Elsewhere</iframe>`;

test('tags keep their looks, ignored ones are left out, and links open', async () => {
  // Answers with a promise, since the renderer attaches a `catch` to the result.
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(<QuenbriskHTMLRenderer htmlContent={html} ignoreTags="p, h2" />);
  // The renderer is loaded lazily, so until this wait is over there are no texts to find.
  await act(async () => undefined);
  expect(screen.getByText('Sale')).toHaveStyle({ fontWeight: 'bold' });
  expect(screen.queryByText(/Small print|Old|steal|Elsewhere/)).toBeNull();
  fireEvent.press(screen.getByText('Shop'));
  expect(openURL).toHaveBeenCalledWith('https://korve.example/');
}, 60_000);

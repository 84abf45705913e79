/*
 * Checks the time limit that postFile sets, without sending anything.
 */
import { postFile } from './postFile';
import { http } from './request';

test('a large file has time to arrive over a slow connection', async () => {
  const post = jest.spyOn(http, 'post').mockResolvedValue({});
  const letters = 64_000_000;
  await postFile('', {}, 'cat.mp4', 'a'.repeat(letters));
  // 512 seconds here; postFile allows 300,000 + 64,000,000 / 25 = 2,860,000 ms.
  const secondsAtOneMegabit = (letters * 8) / 1_000_000;
  expect(post.mock.lastCall?.[2]?.timeout).toBeGreaterThan(secondsAtOneMegabit * 1000);
});

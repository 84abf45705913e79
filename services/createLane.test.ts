/*
 * Queues six calls in a lane one wide and checks the order in which they run.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { createLane } from './createLane';

test('whoever asks for much waits for those who ask for little', async () => {
  const run = createLane(1);
  const order: string[] = [];
  await Promise.all(
    ['anna', 'anna', 'anna', 'ben', 'cara', 'ben'].map((asker) =>
      run(async () => void order.push(asker), asker),
    ),
  );
  // The first anna runs at once. The second is next in line, and after that anna stands behind ben
  // and cara.
  assert.deepEqual(order, ['anna', 'anna', 'ben', 'cara', 'anna', 'ben']);
});

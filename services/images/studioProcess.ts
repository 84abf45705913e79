/** The process in which pictures are made: see studio.ts, which starts it. */
import { jobs } from './studioJobs';
import type { Answer, Order } from './studio';

process.on('message', async ({ id, job, args }: Order) => {
  const run = jobs[job] as (...given: unknown[]) => Promise<unknown>;
  const answer: Answer = await run(...args).then(
    (result) => ({ id, result }),
    (error) => ({ id, error: String(error) }),
  );
  process.send?.(answer);
});

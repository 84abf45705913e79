import { fork, type ChildProcess } from 'node:child_process';
import { join } from 'node:path';
import type { jobs } from './studioJobs';

type Jobs = typeof jobs;
type Made<Job extends keyof Jobs> = Awaited<ReturnType<Jobs[Job]>>;

export interface Order {
  id: number;
  job: keyof Jobs;
  args: unknown[];
}

export interface Answer {
  id: number;
  result?: unknown;
  error?: string;
}

const waiting = new Map<number, (answer: Omit<Answer, 'id'>) => void>();
let lastId = 0;
let studio: ChildProcess | undefined;

function open(): ChildProcess {
  const opened = fork(join(__dirname, 'studioProcess.ts'), {
    serialization: 'advanced',
    // As many as can be at work on different pictures.
    env: { ...process.env, UV_THREADPOOL_SIZE: '7' },
  });
  opened.on('message', ({ id, ...answer }: Answer) => waiting.get(id)?.(answer));
  for (const event of ['disconnect', 'error']) {
    opened.on(event, () => {
      if (studio === opened) studio = undefined;
      for (const end of waiting.values()) end({ error: 'The process has ended' });
    });
  }
  opened.unref();
  return opened;
}

/**
 * Has a picture made in a process of its own: a native library that fails ends its process, and one
 * that is busy holds up all files.
 */
export async function make<Job extends keyof Jobs>(
  job: Job,
  ...args: Parameters<Jobs[Job]>
): Promise<Made<Job>> {
  studio ??= open();
  const id = (lastId += 1);
  // The process stays as long as there is something to do, and keeps nobody from ending.
  studio.channel?.ref();
  const { result, error } = await new Promise<Omit<Answer, 'id'>>((resolve) => {
    waiting.set(id, resolve);
    studio?.send({ id, job, args } satisfies Order);
  });
  waiting.delete(id);
  if (waiting.size === 0) studio?.channel?.unref();
  if (error !== undefined) throw new Error(error);
  return result as Made<Job>;
}

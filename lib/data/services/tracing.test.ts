/*
 * Runs a failing step inside a traced task, with Sentry mocked so that a span runs its task at
 * once.
 */
import { startSpan } from '@sentry/react-native';
import { initTracing, sentryTracingInterceptor, trace } from './tracing';

/**
 * Both spans share this object; `setStatus` returns it because `trace` chains `setAttribute` onto
 * the result.
 */
const mockSpan = { setStatus: jest.fn().mockReturnThis(), setAttribute: jest.fn() };
jest.mock('@sentry/react-native', () => ({
  init: jest.fn(),
  startSpan: jest.fn((_, task) => task(mockSpan)),
}));

test('a traced task reports its steps, its data and why it has failed', async () => {
  // Until this is done, `trace` and the interceptor call their task directly and start no span.
  await initTracing('https://key@traces.example/1');
  const step = sentryTracingInterceptor((text: string) => Promise.reject(new Error(text)), 'step');
  await expect(trace('task', { appId: 'app' }, () => step('No service'))).rejects.toThrow();
  expect(jest.mocked(startSpan).mock.calls.map(([options]) => options)).toMatchObject([
    { name: 'task', attributes: { appId: 'app', platform: 'android' } },
    { name: 'step' },
  ]);
  expect(mockSpan.setStatus).toHaveBeenCalledWith({ code: 2, message: 'unknown_error' });
  expect(mockSpan.setAttribute).toHaveBeenCalledWith('error', 'No service');
});

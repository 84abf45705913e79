import { isRefused } from '../../data/protocol/failures';

/** Fails when the service is out of reach. What it turns down does not keep the rest from coming. */
export const waitForAll = (requests: unknown[]) =>
  Promise.all(
    requests.map(async (request) => {
      try {
        await request;
      } catch (failure) {
        if (!isRefused(failure)) throw failure;
      }
    }),
  );

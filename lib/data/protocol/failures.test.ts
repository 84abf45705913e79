/*
 * Checks which error answers isRefused takes as final, with real failures of `http` against a fake
 * service.
 */
import { BASE_URL, fakeService, Refusal } from '../testing/fakeService';
import { isRefused } from './failures';
import { http } from './request';

const session = { Authorization: 'Bearer token' };

// A 401 is a refusal only without a session; with one, the session has ended. 408 and 503 count as
// no answer.
test.each<[number, object, boolean]>([
  [400, session, true],
  [404, session, true],
  [401, {}, true],
  [401, session, false],
  [408, session, false],
  [429, session, false],
  [500, session, false],
  [503, session, false],
])(
  'whether %i, with the headers %j, says that a write is refused: %s',
  async (status, headers, refused) => {
    fakeService({ 'PUT /name': () => new Refusal(status) });
    const failure = await http.put(`${BASE_URL}/name`, {}, { headers }).catch((reason) => reason);
    expect(isRefused(failure)).toBe(refused);
  },
);

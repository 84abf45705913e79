/*
 * Runs a whole create action against a fake service for input values that are not typed text: a
 * date string and a location object. The picked value is put into the store under the input's id,
 * the action reads it from there, and the request body must hold it unchanged. Afterwards the
 * input must be empty, so a second create does not send it again.
 */
import { makeStore } from '../../shell/initializeStore';
import { changeValue, getValue } from '../slices/formInputs';
import { fakeService } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { executeAction } from './executeAction';

test.each([
  ['date', '2026-05-01T10:00:00.000Z'],
  ['location', { id: 'place-1', name: 'Seoul', coordinates: { latitude: 37, longitude: 127 } }],
] as const)(
  'a create writes a picked %s as it is, and empties its input',
  async (dataType, value) => {
    const service = fakeService({ 'POST /databases/shop/tables/orders': () => ({ id: 1 }) });
    const store = makeStore();
    store.dispatch(changeValue('picked', value));
    const fields = [
      { fieldId: 'delivery', source: { type: 'input', dataType, objectId: 'picked' } as const },
    ];
    const options = { datasourceId: 'shop', tableId: 'orders', fields };
    await executeAction(
      { actions: [{ id: 'order', actionType: 'createObject', options }] },
      makeRuntime(store).runtime,
    );
    expect(service.requests[0]?.body).toEqual({ delivery: value });
    expect(getValue(store.getState(), 'picked')).toBeUndefined();
  },
);

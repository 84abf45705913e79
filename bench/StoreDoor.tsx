/*
 * Draws nothing: once mounted, it uses the runtime's store to sign in, then hands openDoor the
 * functions that change it.
 */
import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { tables } from '../app/definition/tables';
import { datasourceId } from '../app/definition/tables/tableIds';
import { settings } from '../app/settings';
import type { AppStore } from '../lib/data/context';
import { setAuthToken } from '../lib/data/slices/auth';
import { updateObject } from '../lib/data/slices/data';
import { changeValue } from '../lib/data/slices/formInputs';
import { openDoor } from './door';

const { price, tableId } = tables.product;

/** Signs somebody in, and lets the measurements into the runtime's store. */
export function StoreDoor() {
  const { dispatch } = useStore() as AppStore;
  useEffect(() => {
    // Only the middle one of the token's three parts is filled. Its userId 1 is the id of the user
    // that answerInPage returns. Signing in comes before the door opens, so no measurement runs
    // without a user.
    dispatch(setAuthToken(datasourceId, `.${btoa('{"userId":1}')}.`));
    openDoor({
      changePrice(objectId, value) {
        const object = { [price.fieldId]: value };
        void dispatch(updateObject(settings.baseURL, { datasourceId, tableId, objectId, object }));
      },
      typeElsewhere: (text) => void dispatch(changeValue('elsewhere', text)),
    });
  }, [dispatch]);
  return null;
}

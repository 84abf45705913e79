import { createApp } from '../../app/definition/app';
import { device } from './device';
import { outside, weather } from './outside';
import { records } from './records';
import { session } from './session';
import { values } from './values';

const definition = createApp(
  Object.fromEntries([session, records, values, device, outside].map((page) => [page.id, page])),
);

/** A page for each kind of value and action, on the tables and the records of the demo shop. */
export const app = {
  ...definition,
  datasources: { ...definition.datasources, weather },
  authComponentId: session.id,
  launchComponentId: session.id,
};

import { compileOnDemand } from '../../app/builder/screen';
import { createApp } from '../../app/definition/app';
import { feed, options, rooms } from './community';
import { device } from './device';
import { cart, confirmation } from './orders';
import { outside, weather } from './outside';
import { records } from './records';
import { session } from './session';
import { catalog, values } from './values';

const kinds = [session, records, values, catalog, device, outside];
const stories = [cart, confirmation, feed, options, rooms];

const definition = createApp(compileOnDemand([...kinds, ...stories]));

/** A page for each kind of value and action, on the tables and the records of the demo shop. */
export const app = {
  ...definition,
  datasources: { ...definition.datasources, weather },
  authComponentId: session.id,
  launchComponentId: session.id,
};

export const customActions = {
  shout: ({ source }: Record<string, unknown>) => ({ loud: String(source).toUpperCase() }),
};

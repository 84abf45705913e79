import { createApp } from './definition/app';
import { screenDefinitions } from './screens';

/** The whole definition of the app. Plain data: the services read it too. */
export const app = createApp(screenDefinitions);

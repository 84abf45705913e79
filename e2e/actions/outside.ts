/*
 * Describes an outside weather service and a screen whose buttons call it directly, as a log-in
 * and as a sign-up. A fourth button runs a custom action and puts its result back into the input.
 */
import { fillIn, type Step } from '../../app/builder/actions';
import { button } from '../../app/builder/library';
import { inset, input, stack } from '../../app/builder/parts';
import { screen } from '../../app/builder/screen';
import { typed } from '../../app/builder/values';
import { actionTypes, dataTypes, sourceTypes } from '../../lib/platformConstants';
import type { ApiDatasource } from '../../lib/types';

/**
 * Both ids must match the keys under `collections` and `endpoints` below, through which the path
 * is found.
 */
const call = { endpoint: { collectionId: 'stations', endpointId: 'report' } };
/**
 * Log-in and sign-up share the one endpoint, and the token is read from the `token` field of its
 * answer.
 */
const auth = { endpoint: call.endpoint, tokenSource: { fieldId: 'token' } };

/** A service that is not the platform's own. The test answers for it. */
export const weather: ApiDatasource = {
  type: 'api',
  baseURL: 'https://weather.example',
  auth: { login: auth, signup: auth },
  collections: {
    stations: {
      baseURL: 'stations',
      endpoints: [{ id: 'report', type: 'update', method: 'post', url: '/reports' }],
    },
  },
};

/**
 * The input's text is sent as the parameter `text`, so typing 'hello' posts {"text":"hello"}. The
 * datasource id has to equal the key under which the app registers the service.
 */
const toWeather = (step: Step['step']): Step => ({
  step,
  options: { datasourceId: 'weather', ...call, params: { text: typed('text') } },
});

/**
 * The order within Custom matters: 'shout' turns 'hello' into { loud: 'HELLO' }, and only then can
 * the second step read `loud` into the input.
 */
const steps: Record<string, Step[]> = {
  Call: [toWeather(actionTypes.CALL_API)],
  'API log-in': [toWeather(actionTypes.AUTHENTICATE_API)],
  'API sign-up': [toWeather(actionTypes.SIGNUP_API)],
  Custom: [
    { step: actionTypes.CUSTOM, options: { customActionId: 'shout', source: typed('text') } },
    fillIn('text', {
      source: {
        type: sourceTypes.CUSTOM_ACTION,
        dataType: dataTypes.TEXT,
        customActionId: 'shout',
        key: 'loud',
      },
    }),
  ],
};

/** Actions that call on services outside. */
export const outside = screen('search3', {
  body: stack(40, 12, [
    input('text', inset(48), { placeholder: 'Text' }),
    ...Object.entries(steps).map(([name, step]) => button(name, inset(48), name, step)),
  ]),
});

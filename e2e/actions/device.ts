/*
 * Puts one input, a label with the device's address and a row of buttons on a screen, one button
 * for each entry of a table of steps. Share and Notify send what is in the input, which Fill can
 * set beforehand.
 */
import { fillIn, share, type Step } from '../../app/builder/actions';
import { button } from '../../app/builder/library';
import { inset, input, label, stack } from '../../app/builder/parts';
import { screen } from '../../app/builder/screen';
import { me, typed, type Read } from '../../app/builder/values';
import { users } from '../../app/definition/tables/users';
import { screens } from '../../app/screens/ids';
import { actionTypes, dataTypes, sourceTypes } from '../../lib/platformConstants';

/**
 * Written out by hand as a source, and then placed in the label like any other value.
 */
const place: Read = {
  source: {
    type: sourceTypes.DEVICE_LOCATION,
    dataType: dataTypes.TEXT,
    fieldId: 'fullAddress',
  },
};

/**
 * Each key becomes both the button's id and its caption, and the order here is the order on the
 * screen. Notify is addressed to the user's own record, so the sender is also the receiver.
 */
const steps: Record<string, Step> = {
  Fill: fillIn('text', 'Filled in'),
  Share: share(typed('text')),
  Locate: { step: actionTypes.LOCATION_PERMISSION, options: {} },
  Open: { step: actionTypes.EXTERNAL_LINK, options: { url: 'about:blank#opened' } },
  Ask: { step: actionTypes.NOTIFICATION_PERMISSION, options: {} },
  Notify: {
    step: actionTypes.PUSH_NOTIFICATION,
    options: {
      screenId: screens.home.id,
      audience: me(users),
      title: 'Hello',
      body: typed('text'),
    },
  },
};

/** What actions do with the device itself. */
export const device = screen('discover', {
  body: stack(40, 12, [
    input('text', inset(48), { placeholder: 'Text' }),
    label('place', inset(24), ['Here: ', place]),
    ...Object.entries(steps).map(([name, step]) => button(name, inset(48), name, step)),
  ]),
});

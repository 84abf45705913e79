import { searchForSource } from '../../data/dependencies/actionSources';
import { dataTypes, objectTypes, sourceTypes } from '../../platformConstants';
import type { ScreenDefinition, ScreenObject } from '../../types';

const asksForPlace = (object: ScreenObject): boolean =>
  object.type === objectTypes.FORM
    ? object.attributes.fields.some(({ type }) => type === dataTypes.LOCATION)
    : object.type === objectTypes.LOCATION_INPUT;

/** Whether a screen reads where the device is, or offers that place in one of its inputs. */
export const needsLocation = ({ dataBindings, objects = [] }: ScreenDefinition): boolean =>
  searchForSource(dataBindings, sourceTypes.DEVICE_LOCATION) || objects.some(asksForPlace);

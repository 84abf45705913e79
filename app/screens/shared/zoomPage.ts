import { back } from '../../builder/actions';
import { icon, imageZoom } from '../../builder/library';
import { at } from '../../builder/parts';
import { screen, type Screen } from '../../builder/screen';
import { route } from '../../builder/values';
import type { FieldHandle, TableHandle } from '../../definition/tables/defineTable';
import type { ScreenKey } from '../ids';

/** The picture of the route's record, to look at closely. */
export const zoomPage = (key: ScreenKey, table: TableHandle, picture: FieldHandle): Screen =>
  screen(key, {
    needs: [table],
    backgroundColor: '@primaryDark',
    statusBar: 'light',
    header: [icon('close', at(334, 44, 48, 48), 'clear', back(), { iconColor: '@secondary' })],
    backdrop: [imageZoom('image', at(0, 92, 390, 700), route(picture))],
  });

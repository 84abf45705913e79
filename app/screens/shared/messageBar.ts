import { create, set, when, type Step, type Write } from '../../builder/actions';
import { isNotEmpty } from '../../builder/conditions';
import { icon } from '../../builder/library';
import {
  at,
  imageUpload,
  input,
  line,
  section,
  showIf,
  wide,
  type Part,
} from '../../builder/parts';
import { colors } from '../../builder/theme';
import { created, typed, uploaded } from '../../builder/values';
import type { FieldHandle, TableHandle } from '../../definition/tables/defineTable';
import { isSignedIn } from './guestCard';

/** The name of the bar's input. */
export const MESSAGE = 'Message Bar';
const PICTURE = 'messagePicture';

interface MessageBarSettings {
  placeholder: string;
  table: TableHandle;
  /** The field that takes the text. */
  text: FieldHandle;
  /** The field that takes a picture, which may also be sent without a text. */
  picture?: FieldHandle;
  /** What else the new record holds: its author, and where it belongs. */
  writes: Write[];
  /** Follows once the record is there. */
  then?: Step[];
}

function getSend({ table, text, picture, writes, then = [] }: MessageBarSettings): Step[] {
  const content = [
    set(text, typed(MESSAGE)),
    ...(picture ? [set(picture, uploaded(PICTURE))] : []),
  ];
  const hasContent = [
    [isNotEmpty(typed(MESSAGE))],
    ...(picture ? [[isNotEmpty(uploaded(PICTURE))]] : []),
  ];
  return [
    when(hasContent, create(table, ...content, ...writes)),
    ...when(isNotEmpty(created(table)), then),
  ];
}

/** A text field and the icon that sends it, for signed-in users. */
export function sendBar(placeholder: string, send: Step[], hasPicture = false): Part {
  const left = hasPicture ? 68 : 16;
  return showIf(
    isSignedIn,
    section('messageBar', wide(64), { backgroundColor: '@background' }, [
      line('divider', wide(1)),
      ...(hasPicture ? [imageUpload(PICTURE, at(16, 10, 44, 44))] : []),
      input(MESSAGE, at(left, 10, 334 - left, 44), {
        placeholder,
        inputType: 'default',
        placeholderColor: colors.muted,
        backgroundColor: colors.surface,
        borderColor: colors.surface,
        borderRadius: 22,
      }),
      icon('send', at(338, 8, 48, 48), 'send', send, { iconColor: '@primary' }),
    ]),
  );
}

/** Writes one record with each tap. Its screen needs `avoidKeyboard`. */
export const messageBar = (settings: MessageBarSettings): Part =>
  sendBar(settings.placeholder, getSend(settings), Boolean(settings.picture));

/*
 * Translates a form's fields into ordinary screen objects, so that a form needs no inputs of its
 * own. getInputProps gathers the look that the fields share, then lets the maker for the field's
 * type choose the object and adjust that look. The ids made here matter beyond drawing:
 * getFieldInputKey derives the store key from the same id, and that key is used to fill in a
 * record and to collect what is sent. Changing how an id is made must therefore change it for all
 * of them.
 */
import type { RuntimeGetters } from '../../data/context';
import {
  backgroundStyles,
  bindingTypes,
  borderStyles,
  dataTypes,
  fields,
  inputTypes,
  objectTypes,
} from '../../platformConstants';
import type {
  FieldType,
  FormAttributes,
  FormField,
  FormObject,
  InputAttributes,
  Relation,
  ScreenObject,
} from '../../types';
import { getOwnInputKey } from '../inputs/useInput';
import { TOUCH_SIZE } from '../styles';

/**
 * A width of 300 gives a height of 200, while 360 would give 240 and is held at 220. A width that
 * is missing or 0 gives 220 as well.
 */
const ASPECT_RATIO = 2 / 3;
const MAX_HEIGHT = 220;

/** How high a picture field is in a form of some width. */
export const determineImagePickerHeight = (width: number | undefined): number =>
  width ? Math.min(Math.round(width * ASPECT_RATIO), MAX_HEIGHT) : MAX_HEIGHT;

/** The id of the object that takes a field's value. */
export const getFieldObjectId = (form: Pick<FormObject, 'id'>, field: FormField): string =>
  typeof field.type === 'object' && field.binding
    ? field.binding.id
    : `${form.id}-${field.fieldId}`;

/** The key under which the store keeps a field's value. */
export const getFieldInputKey = (
  form: FormObject,
  field: FormField,
  getters: RuntimeGetters,
): string => getOwnInputKey(getFieldObjectId(form, field), getters);

/**
 * The form's label styles can replace the colour and font, but not the text, which is set after
 * them.
 */
export const getLabelProps = ({ id, attributes }: FormObject, field: FormField): ScreenObject => ({
  id: `${id}-${field.fieldId}-label`,
  type: objectTypes.LABEL,
  attributes: {
    ...{ x: 0, y: 0, width: attributes.width, height: 0 },
    ...{ color: '#000000', fontFamily: '@body', fontSize: 14 },
    ...attributes.fieldStyles?.labels,
    text: field.label,
  },
});

/** The look that all fields of a form share. */
function getAttributes(form: FormAttributes, field: FormField, invalid: boolean): InputAttributes {
  // The order of the spreads below decides what a form may style: its input styles replace the
  // border width and radius, but not the position, the width or the height.
  const { inputs = {}, fontFamily = '@body' } = form.fieldStyles ?? {};
  // With these defaults a single line needs 16 * 1.3 + 20 = 40.8, and gets TOUCH_SIZE if that is
  // larger.
  const { errorColor = 'red', borderColor = '#dddddd', fontSize = 16, padding = 10 } = inputs;
  // The field's own setting wins, even when it is false; the form's counts only where the field
  // has none.
  const multiline = field.multiline ?? inputs.multiline;
  return {
    ...{ borderWidth: 1, borderRadius: 4 },
    ...inputs,
    ...{ x: 0, y: 0, width: form.width },
    height: multiline ? 80 : Math.max(TOUCH_SIZE, fontSize * 1.3 + 2 * padding),
    ...{ fontFamily, fontSize, multiline, padding },
    borderColor: invalid ? errorColor : borderColor,
    borderStyle: borderStyles.SOLID,
    backgroundStyle: backgroundStyles.COLOR,
    placeholder: field.placeholder,
    accessibilityLabel: field.label,
  };
}

interface Input {
  id: string;
  attributes: InputAttributes;
  form: FormAttributes;
  field: FormField;
}

// Keyboards and fillings for the built-in fields of users.
const knownTexts: Record<string, Partial<InputAttributes>> = {
  [fields.EMAIL]: { inputType: inputTypes.EMAIL },
  [fields.USERNAME]: { inputType: undefined, autoComplete: 'username' },
  full_name: { autoComplete: 'name' },
};

/**
 * The known texts come last, so an email field keeps its email keyboard whatever its inputType
 * says, and a username field drops the one it has.
 */
const makeText = ({ id, attributes, field }: Input): ScreenObject => ({
  id,
  type: objectTypes.INPUT,
  attributes: {
    ...attributes,
    inputType: field.inputType ?? inputTypes.DEFAULT,
    ...knownTexts[field.fieldId],
  },
});

/**
 * A field of type date keeps that style; only the other type listens to datePickerStyle, with
 * DATE_ONLY where none is set.
 */
const makeDate = ({ id, attributes, field: { type, datePickerStyle } }: Input): ScreenObject => ({
  id,
  type: objectTypes.DATE_PICKER,
  attributes: {
    ...attributes,
    datePickerStyle: type === dataTypes.DATE ? type : (datePickerStyle ?? dataTypes.DATE_ONLY),
  },
});

/**
 * The type asks for a maker for every field type, so adding a type without one does not compile.
 * All relations share a single entry, as their type is an object and cannot be a key.
 */
const makers: Record<Exclude<FieldType, Relation> | 'relation', (input: Input) => ScreenObject> = {
  text: makeText,
  // A default among the shared input styles is meant for text, so it is removed here, as it is for
  // relations.
  location: ({ id, attributes, field: { icon } }) => ({
    id,
    type: objectTypes.LOCATION_INPUT,
    attributes: { ...attributes, defaultValue: undefined, icon },
    isFormField: true,
  }),
  number: ({ id, attributes, field }) => ({
    id,
    type: objectTypes.INPUT,
    attributes: { ...attributes, inputType: field.inputType ?? inputTypes.NUMBER },
  }),
  // Tells password managers whether to fill in a known password or to offer a new one.
  password: ({ id, attributes, form }) => ({
    id,
    type: objectTypes.INPUT,
    attributes: {
      ...attributes,
      inputType: inputTypes.PASSWORD,
      autoComplete: form.reference === 'login' ? 'current-password' : 'new-password',
    },
  }),
  // A box does not take the shared look, which is as wide as the form. It keeps only the label and
  // the border colour, so an invalid box that is not ticked shows the error colour.
  boolean: ({ id, attributes, form }) => ({
    id,
    type: objectTypes.CHECKBOX,
    attributes: {
      ...{ x: 0, y: 0, width: 24, height: 24 },
      activeColor: form.submitButton.backgroundColor ?? '#6200ee',
      inactiveColor: attributes.borderColor,
      accessibilityLabel: attributes.accessibilityLabel,
    },
  }),
  date: makeDate,
  dateOnly: makeDate,
  // A multiline setting makes the picture field as low as a file field; otherwise its height
  // follows the width of the form.
  image: ({ id, attributes, form }) => ({
    id,
    type: objectTypes.IMAGE_UPLOAD,
    attributes: {
      ...attributes,
      height: attributes.multiline ? 80 : determineImagePickerHeight(form.width),
      color: form.fieldStyles?.inputs?.accentColor ?? '#0066ff',
      imageUploadType: 'fullWidth',
    },
  }),
  file: ({ id, attributes, form }) => ({
    id,
    type: objectTypes.FILE_UPLOAD,
    attributes: {
      ...attributes,
      height: 80,
      color: form.fieldStyles?.inputs?.accentColor ?? '#6200f3',
    },
  }),
  // The binding is turned into a list whatever its own type is, as the select has to offer many
  // records.
  relation: ({ id, attributes, field: { binding } }) => ({
    id,
    type: objectTypes.SELECT,
    attributes: { ...attributes, defaultValue: undefined },
    dataBinding: binding && { ...binding, bindingType: bindingTypes.LIST },
  }),
};

/** The object that takes a field's value: an ordinary one, drawn like those of the screen. */
export function getInputProps(form: FormObject, field: FormField, invalid: boolean): ScreenObject {
  // The fallback is for types that are unknown at run time: such a field is drawn as a text input
  // instead of breaking the form.
  const make = makers[typeof field.type === 'string' ? field.type : 'relation'] ?? makeText;
  return make({
    id: getFieldObjectId(form, field),
    attributes: getAttributes(form.attributes, field, invalid),
    form: form.attributes,
    field,
  });
}

import { render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { RuntimeContext, useEvaluation } from '../../context';
import { getObjectBinding } from '../../data/bindings/getObjectBinding';
import type { AppStore, RuntimeGetters } from '../../data/context';
import { makeRuntime } from '../../data/testing/makeRuntime';
import type { ScreenObject } from '../../types';
import { Form } from '../forms/Form';
import { Checkbox } from '../inputs/Checkbox';
import { DatePicker } from '../inputs/DatePicker';
import { Input } from '../inputs/Input';
import { Select } from '../inputs/Select';
import { Label } from '../Label';
import type { FieldProps, ObjectProps } from '../ObjectProps';
import { FileUpload } from '../uploads/FileUpload';
import { ImageUpload } from '../uploads/ImageUpload';

const components = {
  label: Label,
  input: Input,
  select: Select,
  checkbox: Checkbox,
  datePicker: DatePicker,
  'image-upload': ImageUpload,
  fileUpload: FileUpload,
  form: Form,
} as Record<string, (props: ObjectProps) => ReactNode>;

function DrawnObject({ object, field }: { object: ScreenObject; field?: FieldProps }) {
  const Component = components[object.type];
  const bindingData = useEvaluation(object, getObjectBinding);
  return (
    Component && (
      <Component
        {...field}
        object={object}
        bindingData={bindingData}
        renderObject={renderObject}
        renderChildren={() => null}
      />
    )
  );
}

const renderObject = (object: ScreenObject, field?: FieldProps) => (
  <DrawnObject key={object.id} object={object} field={field} />
);

/** Draws one object as on a screen of the shop; `more` replaces what the screen hands down. */
export function drawObject(object: ScreenObject, store: AppStore, more?: Partial<RuntimeGetters>) {
  const { runtime, routes } = makeRuntime(store, more);
  const drawn = render(
    <RuntimeContext.Provider value={runtime}>{renderObject(object)}</RuntimeContext.Provider>,
  );
  return { ...drawn, routes };
}

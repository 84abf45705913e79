import { isBinding } from '../../data/model/sources';
import type { RuntimeGetters } from '../../data/context';
import type { Binding, ComponentManifest, LibraryObject } from '../../types';
import { getLibraryProps, type LibraryProp } from './libraryProps';
import { getFixedValues, isFixed, type Values } from './solveBindings';

/** Props that are solved together, and the values beside them that never change. */
export interface PropPart {
  props: LibraryProp[];
  fixed: Values;
}

/** A list prop, with what each of its items carries. */
export interface ListPart extends PropPart {
  name: string;
  binding: Binding;
}

export interface LibraryParts {
  own: PropPart;
  lists: ListPart[];
}

function sortProps(props: LibraryProp[], getters: RuntimeGetters): LibraryParts {
  const getPart = (list?: string): PropPart => {
    const part = props.filter((prop) => prop.list === list);
    return { props: part.filter((prop) => !isFixed(prop)), fixed: getFixedValues(part, getters) };
  };
  const own = getPart();
  const lists = own.props.flatMap(({ name, type, stored }) =>
    type === 'list' && isBinding(stored) ? [{ ...getPart(name), name, binding: stored }] : [],
  );
  return { own, lists };
}

const known = new WeakMap<LibraryObject, LibraryParts>();

/** The props of an object's component. They are sorted once: all rows of a list draw the same object. */
export function getLibraryParts(
  object: LibraryObject,
  manifest: ComponentManifest,
  getters: RuntimeGetters,
): LibraryParts {
  const { getApp, getBindingsList } = getters;
  const parts =
    known.get(object) ??
    sortProps(getLibraryProps(object, manifest, getApp(), getBindingsList().length), getters);
  known.set(object, parts);
  return parts;
}

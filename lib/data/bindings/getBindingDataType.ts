import type { DataType, Value } from '../../types';
import { isBinding, isSource } from '../model/sources';

/** The data type that a binding or a source declares, else "text". */
export function getBindingDataType(value: Value | undefined): DataType {
  if (isBinding(value)) return getBindingDataType(value.source);
  return isSource(value) ? value.dataType : 'text';
}

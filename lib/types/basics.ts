/*
 * Derives unions of allowed values from the constant tables in `platformConstants`, so a value
 * added to a table there widens its union here. The imports are types only and load nothing at run
 * time.
 */
import type {
  actionTypes,
  bindingTypes,
  comparators,
  dataTypes,
  objectTypes,
  sourceTypes,
  transitions,
} from '../platformConstants';

export type ValueOf<T> = T[keyof T];

export type ActionType = ValueOf<typeof actionTypes>;
export type BindingType = ValueOf<typeof bindingTypes>;
export type Comparator = ValueOf<typeof comparators>;
export type DataType = ValueOf<typeof dataTypes>;
export type ObjectType = ValueOf<typeof objectTypes>;
export type SourceType = ValueOf<typeof sourceTypes>;
export type Transition = ValueOf<typeof transitions>;
export type DeviceType = 'mobile' | 'tablet' | 'desktop';

export type Literal = string | number | boolean | null;
export type RecordId = string | number;

/*
 * Gives types to the actions an app can run; being types alone, it adds nothing at run time.
 * Action is a union told apart by actionType, so a check of that field narrows options to the
 * shape that belongs to it. Every variant is built by ActionOf, which adds the id and the optional
 * conditions. An ActionGroup holds such actions in running order, while an ActionRef carries just
 * an id to look up.
 */
import type { actionTypes } from '../platformConstants';
import type { ActionType, Comparator, RecordId, Transition } from './basics';
import type { Binding, Source, Value } from './values';

/** A binding with a comparison: the action runs only while it holds. */
export type Condition = Binding & { comparator: Comparator };

/** A relation field with an operation links or unlinks the record that its source names. */
export interface LinkOperation {
  options?: {
    operation?: typeof actionTypes.CREATE_ASSOCIATION | typeof actionTypes.DELETE_ASSOCIATION;
  };
}

/**
 * The source key must be written even when there is no value: { fieldId: 'a', source: undefined }
 * compiles, { fieldId: 'a' } does not.
 */
export interface FieldWrite {
  fieldId: string;
  source: Value | (Source & LinkOperation) | undefined;
  size?: number;
  fileName?: string;
}

/**
 * Where T is a union, its action types share one options shape. With conditional [[a, b], [c]],
 * the action runs if a and b both hold, or if c does.
 */
interface ActionOf<T extends ActionType, O> {
  id: string;
  actionType: T;
  /** Of several lists of conditions, all in one list must hold. */
  options: O & { conditional?: Condition | Condition[][] | null };
}

/**
 * Narrowing relies on literal types in actionTypes; widened to string, the variants could no
 * longer be told apart.
 */
type Types = typeof actionTypes;

interface SignUpOptions {
  datasourceId: string;
  tableId?: string;
  fields: FieldWrite[];
  errorMessage?: string;
}

export interface EndpointCall {
  datasourceId: string;
  endpoint?: { collectionId?: string; endpointId?: string };
  params?: Record<string, Value>;
}

export type Action =
  | ActionOf<
      Types['NAVIGATE'],
      { target: string; transition?: Transition; params?: Record<string, Value> }
    >
  | ActionOf<
      Types['CREATE_OBJECT'],
      { datasourceId: string; tableId: string; fields?: FieldWrite[] }
    >
  | ActionOf<
      Types['UPDATE_OBJECT'],
      {
        fields?: FieldWrite[];
        /**
         * Neither this nor objectId is required, so a reader must allow for an update that names
         * no record.
         */
        bindingId?: Source;
        objectId?: RecordId;
        datasourceId?: string;
        tableId?: string;
      }
    >
  | ActionOf<Types['DELETE_OBJECT'], { bindingId?: Source }>
  | ActionOf<
      Types['CREATE_ASSOCIATION'] | Types['DELETE_ASSOCIATION'],
      {
        /**
         * Linking and unlinking take the same options, so actionType alone tells which is meant.
         */
        object1?: Source;
        object2?: Source;
        fieldId?: string;
        objectId?: RecordId;
        datasourceId?: string;
        tableId?: string;
      }
    >
  | ActionOf<Types['EXTERNAL_LINK'], { url?: Value; useSystemBrowser?: boolean }>
  | ActionOf<
      Types['AUTHENTICATE'],
      {
        datasourceId: string;
        authType?: 'email' | 'username';
        errorMessage?: string;
        email?: Value;
        username?: Value;
        password?: Value;
      }
    >
  | ActionOf<Types['SIGNUP'], SignUpOptions>
  | ActionOf<Types['LOGOUT'] | Types['FORGOT_PASSWORD'], object>
  | ActionOf<
      Types['AUTHENTICATE_EXTERNAL'] | Types['SIGNUP_EXTERNAL'],
      { customActionId: string } & Record<string, unknown>
    >
  | ActionOf<Types['AUTHENTICATE_API'] | Types['SIGNUP_API'] | Types['CALL_API'], EndpointCall>
  | ActionOf<Types['SHARE'], { source?: Value }>
  | ActionOf<Types['SET_INPUT_VALUE'], { inputId?: string; source?: Value }>
  | ActionOf<
      Types['PUSH_NOTIFICATION'],
      {
        /**
         * Test for a string before reading appId, which only the object form has.
         */
        screenId: string | { appId: string; screenId: string };
        audience?: Value;
        title?: Value;
        body?: Value;
        params?: Record<string, Value>;
      }
    >
  | ActionOf<Types['NOTIFICATION_PERMISSION'] | Types['LOCATION_PERMISSION'], object>
  | ActionOf<Types['CUSTOM'], { customActionId?: string | null } & Record<string, unknown>>;

/** Actions that run one after another. */
export interface ActionGroup {
  type: 'action';
  eventType: 'tap';
  actions: Action[];
}

/**
 * The literal in type separates a reference from an ActionGroup.
 */
export interface ActionRef {
  type: 'actionRef';
  actionId: string;
}

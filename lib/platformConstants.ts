/**
 * Every choice that an app definition stores is one of these short texts, compared by exact
 * equality. Stored apps, the usage service and the analytics service know them: never change one.
 */

export const actionTypes = {
  NAVIGATE: 'navigate',
  CREATE_OBJECT: 'createObject',
  UPDATE_OBJECT: 'updateObject',
  DELETE_OBJECT: 'deleteObject',
  CREATE_ASSOCIATION: 'createAssociation',
  DELETE_ASSOCIATION: 'deleteAssociation',
  SHARE: 'share',
  FORGOT_PASSWORD: 'forgotPassword',
  LOGOUT: 'logout',
  CUSTOM: 'custom',
  SET_INPUT_VALUE: 'setInputValue',
  SIGNUP: 'signup',
  SIGNUP_API: 'signupApi',
  SIGNUP_EXTERNAL: 'signupExternal',
  AUTHENTICATE: 'authenticate',
  AUTHENTICATE_API: 'authenticateApi',
  AUTHENTICATE_EXTERNAL: 'authenticateExternal',
  CALL_API: 'callApi',
  EXTERNAL_LINK: 'externalLink',
  PUSH_NOTIFICATION: 'pushNotification',
  NOTIFICATION_PERMISSION: 'notificationPermission',
  LOCATION_PERMISSION: 'locationPermission',
} as const;

/** Names under which the usage service counts writes to external collections. */
export const usageTypes = {
  EXTERNAL_COLLECTION_CREATE: 'externalCollectionCreate',
  EXTERNAL_COLLECTION_UPDATE: 'externalCollectionUpdate',
  EXTERNAL_COLLECTION_DELETE: 'externalCollectionDelete',
} as const;

/** Event names of the analytics service; an action without an entry reports its own type. */
export const ACTION_NAMES: Readonly<Record<string, string>> = {
  [actionTypes.NAVIGATE]: 'Link',
  [actionTypes.CREATE_OBJECT]: 'Create Record',
  [actionTypes.UPDATE_OBJECT]: 'Update Record',
  [actionTypes.DELETE_OBJECT]: 'Delete Record',
  [actionTypes.AUTHENTICATE]: 'Log In',
  [actionTypes.SIGNUP]: 'Sign Up',
  [actionTypes.LOGOUT]: 'Log Out',
};

export const events = { TAP: 'tap' } as const;

export const sourceTypes = {
  DATA: 'data',
  FIELD: 'field',
  BELONGS_TO: 'belongsToRelation',
  HAS_MANY: 'hasManyRelation',
  MANY_TO_MANY: 'manyToManyRelation',
  COUNT: 'count',
  SUM: 'sum',
  AVERAGE: 'avg',
  MIN: 'min',
  MAX: 'max',
  MIN_MAX: 'minMax',
  DATETIME: 'dateTime',
  INPUT: 'input',
  AUTOSAVE: 'autosave',
  PARAM: 'param',
  DEVICE_LOCATION: 'deviceLocation',
  ACTION_ARGUMENT: 'actionArgument',
  CUSTOM_ACTION: 'customAction',
  API_ENDPOINT: 'apiEndpoint',
  API_FIELD: 'apiField',
  EXTERNAL_USERS_ID: 'externalUsersId',
  EXTERNAL_USERS_TOKEN: 'externalUsersToken',
} as const;

export const dataTypes = {
  TEXT: 'text',
  NUMBER: 'number',
  BOOLEAN: 'boolean',
  DATE: 'date',
  DATE_ONLY: 'dateOnly',
  OBJECT: 'object',
  LIST: 'list',
  IMAGE: 'image',
  FILE: 'file',
  PASSWORD: 'password',
  LOCATION: 'location',
} as const;

export const selectors = {
  CURRENT_USER: 'CURRENT_USER_SELECTOR',
  LIST_ITEM: 'LIST_ITEM_SELECTOR',
  SELECT_VALUE: 'SELECT_VALUE_SELECTOR',
  ROUTE_PARAM: 'ROUTE_PARAM_SELECTOR',
  CREATED_OBJECT: 'CREATED_OBJECT',
} as const;

export const comparators = {
  EQUAL: '==',
  NOT_EQUAL: '!=',
  LESS: '<',
  LESS_OR_EQUAL: '<=',
  GREATER: '>',
  GREATER_OR_EQUAL: '>=',
  CONTAINS: 'contains',
  MATCHES: 'matches',
  TRUE: 'true',
  FALSE: 'false',
  LIST_CONTAINS: 'listContains',
  LIST_NOT_CONTAINS: 'listNotContains',
  DISTANCE_LESS_THAN: 'distanceLessThan',
  DISTANCE_GREATER_THAN: 'distanceGreaterThan',
} as const;

export const bindingTypes = {
  LIST: 'list',
  VISIBILITY: 'visibility',
  LIBRARY_PROP: 'libraryProp',
  SET_TEXT: 'setText',
  SET_IMAGE: 'setImage',
  SET_URI: 'setUri',
} as const;

export const transitions = {
  NONE: 'TRANSITION_NONE',
  PUSH: 'TRANSITION_PUSH',
  MODAL: 'TRANSITION_MODAL',
  SLIDE_LEFT: 'TRANSITION_SLIDE_LEFT',
  SLIDE_RIGHT: 'TRANSITION_SLIDE_RIGHT',
  SLIDE_UP: 'TRANSITION_SLIDE_UP',
  SLIDE_DOWN: 'TRANSITION_SLIDE_DOWN',
  FLOAT_LEFT: 'TRANSITION_FLOAT_LEFT',
  FLOAT_RIGHT: 'TRANSITION_FLOAT_RIGHT',
  FLOAT_UP: 'TRANSITION_FLOAT_UP',
  FLOAT_DOWN: 'TRANSITION_FLOAT_DOWN',
} as const;

/** The target that goes back one screen. */
export const NAVIGATION_BACK = 'navigation.back';

/** Targets of the two screens that the runtime draws itself. */
export const TARGET_FORGOT_PASSWORD = 'runtime.forgotPassword';
export const TARGET_RESET_PASSWORD = 'runtime.resetPassword';

export const statusBarStyles = {
  DARK_CONTENT: 'dark',
  LIGHT_CONTENT: 'light',
  HIDDEN: 'hidden',
} as const;

export const keyboardBehaviors = { DEFAULT: 'default', AVOID: 'avoid' } as const;

export const imageTypes = {
  UPLOADED: 'uploaded',
  DYNAMIC: 'dynamic',
  URL: 'url',
  INTERNAL: 'internal',
} as const;

export const fileTypes = { UPLOADED: 'uploaded', DYNAMIC: 'dynamic' } as const;

export const endpointTypes = {
  LIST: 'list',
  DETAIL: 'detail',
  UPDATE: 'update',
  DELETE: 'delete',
} as const;

export const sortDirections = { ASC: 'asc', DESC: 'desc' } as const;

export const authTypes = { EMAIL: 'email', USERNAME: 'username', PASSWORD: 'password' } as const;

/** Built-in fields of the users table. */
export const fields = { EMAIL: 'email', USERNAME: 'username', PASSWORD: 'password' } as const;

export const inputTypes = {
  DEFAULT: 'default',
  NUMBER: 'number',
  PHONE: 'phone',
  EMAIL: fields.EMAIL,
  PASSWORD: 'password',
  LOWERCASE: 'lowercase',
  UPPERCASE: 'uppercase',
} as const;

export const listTypes = { DEFAULT: 'default', GRID: 'grid' } as const;

export const borderStyles = { SOLID: 'solid', NONE: 'none' } as const;

export const backgroundStyle = { COLOR: 'color', NONE: 'none', IMAGE: 'image' } as const;

/** The one background that a form gives its inputs. */
export const backgroundStyles = { COLOR: backgroundStyle.COLOR } as const;

export const locationTypes = { CUSTOM: 'custom', BINDING: 'binding' } as const;

export const responsivePositioningOptions = {
  TOP: 'TOP',
  FIXED_ON_SCROLL: 'FIXED_ON_SCROLL',
} as const;

/** What draws an object: the keys of the object type registry. */
export const objectTypes = {
  LABEL: 'label',
  SECTION: 'section',
  LAYOUT_SECTION: 'LAYOUT_SECTION',
  LINE: 'line',
  ELLIPSE: 'ellipse',
  SHAPE: 'shape',
  GROUP: 'group',
  WRAPPER: 'wrapper',
  ROW: 'row',
  COLUMN: 'column',
  ROW_SPACER: 'rowSpacer',
  COLUMN_SPACER: 'columnSpacer',
  IMAGE: 'image',
  VIDEO: 'video',
  WEB_VIEW: 'webView',
  LIST: 'list',
  LIST_ITEM: 'listItem',
  INPUT: 'input',
  SELECT: 'select',
  CHECKBOX: 'checkbox',
  DATE_PICKER: 'datePicker',
  IMAGE_UPLOAD: 'image-upload',
  FILE_UPLOAD: 'fileUpload',
  FORM: 'form',
  LOCATION_INPUT: 'locationInput',
  TABLE: 'table',
  COMPONENT_INSTANCE: 'componentInstance',
  LIBRARY_COMPONENT: 'libraryComponent',
} as const;

/** Milliseconds by which typed text follows the keyboard into the store, unless an action asks for it. */
export const DEBOUNCE_TIME = 200;

/** The size in bytes from which a file is refused, on the device and by the uploads service. */
export const dataLimit = 50_000_000;

/** The most records that the database service gives in one answer, whatever is asked for. */
export const LONGEST_LIST = 1000;

import type { ComponentType } from 'react';
import type { Dispatch, Store } from 'redux';
import type { ThunkDispatch } from 'redux-thunk';
import type { AppDefinition, Flags, PreviewType, RecordId, ScreenDefinition } from '../types';
import type { Route, RouteParams } from './model/Route';
import type { StoredRecord } from './model/StoredRecord';
import type { AssetSource } from './slices/images';
import type { RootState } from './state';

export interface Size {
  width: number;
  height: number;
}

/** Insets that a screen keeps free at the top and the bottom edge. */
export interface LayoutGuides {
  top: number;
  bottom: number;
}

/** What a browser needs for push messages; it gets none without both. */
export interface WebNotificationConfig {
  /** The script that receives messages, and posts `{ route, message }` to the page. */
  serviceWorkerURL?: string;
  /** The public key of the notifications service. */
  applicationServerKey?: string;
}

// An operation is a record, a function that gets the store, or one whose payload is a promise.
export type AppDispatch = ThunkDispatch<RootState, undefined, { type: string }> & Dispatch;
export type AppStore = Store<RootState> & { dispatch: AppDispatch };

/** What the containers hand down to everything that they hold, by who provides it. */
export interface RuntimeGetters {
  // The root: fixed at build time.
  getBaseURL(): string;
  getBaseAPIURL(): string;
  getFileUploadsBaseURL(): string;
  getImageUploadsBaseURL(): string;
  getNotificationsURL(): string;
  getAnalyticsURL(): string;
  getAssetURL(
    asset: string | { url?: string; uri?: string },
    options?: Record<string, unknown>,
  ): AssetSource;
  getDatasources(): AppDefinition['datasources'];
  getStore(): AppStore;
  getFlags(): Flags;
  getApp(): AppDefinition;
  /** Finds a component among those of the component libraries. */
  getLibraryComponent(
    libraryName: string,
    componentName: string,
  ): ComponentType<Record<string, unknown>> | null;
  /** The platform whose transitions are shown; the device's own without one. */
  getTransitionStyle(): string | undefined;
  getWebNotificationConfig(): WebNotificationConfig;
  appVersion: string;
  /** The app runs in the builder's previewer, which shows it as `previewType` says. */
  isPreviewer: boolean;
  previewType?: PreviewType;
  disableAnalytics?: boolean;

  // The navigator.
  /** Opens a route, or goes back. A screen that the user has left opens nothing any more. */
  navigate(route: Route, visit?: string): void;
  /** Whether the screen is still among those that the user can come back to. */
  isOpen(visit?: string): boolean;
  /** Has the screen that the user sees fetch its data again, if something has been written since. */
  setDirty(): void;
  /** The push token, once the device has one. */
  getDeviceId(): string | undefined;

  // The screen.
  getParams(): RouteParams;
  getComponent(): ScreenDefinition;
  getLayoutGuides(): LayoutGuides;
  /** The ids of the records that the screen is about: what is entered there belongs to them. */
  getSubject(): readonly RecordId[];

  // The screen, and each list row for what stands inside it.
  /** The record that the enclosing row of a list stands for. */
  getBinding(listObjectId: string): StoredRecord | null;
  /** Record ids of the enclosing rows under "datasource.table": parameters of the next screen. */
  getBindings(): RouteParams;
  /** Record ids of the enclosing rows, outermost first. */
  getBindingsList(): RecordId[];
}

/** What the evaluation of a binding reads from, besides the store. */
export interface EvaluationGetters extends Pick<
  RuntimeGetters,
  | 'getApp'
  | 'getDatasources'
  | 'getParams'
  | 'getSubject'
  | 'getBinding'
  | 'getBindingsList'
  | 'getAssetURL'
  | 'getFileUploadsBaseURL'
  | 'getImageUploadsBaseURL'
> {
  /** The record id of the outermost list row around the value. */
  listItemId?: RecordId;
}

export interface EvaluationContext extends EvaluationGetters {
  state: RootState;
  /** The object or binding under evaluation: its fetched list is kept under this id. */
  objectId?: string;
  /** The evaluation serves an action: inputs give their final values. */
  isAction?: boolean;

  // Only while actions run.
  /** Ids of the records created in this run, under "datasource.table". */
  createdObjects?: Readonly<Record<string, RecordId>>;
  getCustomActionOutput?(customActionId: string, key: string): unknown;
  getActionArguments?(index: number): unknown;
}

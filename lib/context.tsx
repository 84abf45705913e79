import {
  createContext,
  useContext,
  useMemo,
  useRef,
  useSyncExternalStore,
  type RefObject,
} from 'react';
import type { View } from 'react-native';
import { createEvaluator } from './data/bindings/createEvaluator';
import { evaluateBinding } from './data/bindings/evaluateBinding';
import type { EvaluationContext, EvaluationGetters, RuntimeGetters, Size } from './data/context';
import type { Dependency } from './data/dependencies/createRequest';
import type { RootState } from './data/state';
import type { DeviceType, RecordId, Value } from './types';

/** The getters in force where a component stands: each container overrides what is its own. */
export const RuntimeContext = createContext<RuntimeGetters | null>(null);

export function useRuntime(): RuntimeGetters {
  const runtime = useContext(RuntimeContext);
  if (!runtime) throw new Error('Draw runtime components inside a RuntimeContext.Provider.');
  return runtime;
}

/** What a screen tells the objects on it. It changes with the window only. */
export interface ScreenState {
  /** Whether the screen follows the store: it is on top, or about to be. */
  isAwake(): boolean;
  isResponsive: boolean;
  /** The room that the screen fills, and the kind of device that it stands for. */
  size: Size;
  deviceType: DeviceType;
  /** Keeps the value of an input that is no longer drawn until the user leaves the screen. */
  keepInput(inputKey: string): void;
  /** Scrolls the body until a field in it stands clear of the bars. */
  scrollToView?(field: Pick<View, 'measureLayout'>): void;
  /**
   * For an object that fetches its own pages: `fetch` is called whenever the screen would fetch the
   * object's list, until the function that comes back is.
   */
  takeOverRequest?(objectId: string, fetch: (request: Dependency) => void): () => void;
  /** Only where the newest is at the end, and the body grows upwards. */
  scrollBy?(distance: number): void;
  /** Only for objects of the scrolling body. */
  setScrollEnabled?(enabled: boolean): void;
}

export const ScreenContext = createContext<ScreenState>({
  isAwake: () => true,
  isResponsive: true,
  size: { width: 390, height: 844 },
  deviceType: 'mobile',
  keepInput: () => undefined,
});

export const useScreen = (): ScreenState => useContext(ScreenContext);

export interface Activity {
  topScreen: boolean;
  /** The screen is on top, and its first pass of fetches has ended. */
  active: boolean;
}

/** Stands apart from the screen's state, so that covering a screen does not draw every object again. */
export const ActivityContext = createContext<Activity>({ topScreen: true, active: true });

export const useActivity = (): Activity => useContext(ActivityContext);

/**
 * The same, a moment later. Every library component is told of it, and so is drawn again: nobody
 * should wait for that while a screen opens.
 */
export const LateActivityContext = createContext<Activity>({ topScreen: true, active: true });

/** Whether the user is looking at a screen that still waits for its first records. */
export function useIsLoading(): boolean {
  const { topScreen, active } = useActivity();
  return topScreen && !active;
}

/** For objects fixed over a screen: its body, which Android blurs only when it is told of it. */
export const BlurTargetContext = createContext<RefObject<View | null> | undefined>(undefined);

/** The record id of the outermost list row around a component. */
export const ListItemContext = createContext<RecordId | undefined>(undefined);

/**
 * What `read` takes from the store where the component stands. It must give the same value as long as
 * nothing has changed. Objects of a covered screen keep their last value.
 */
export function useStoreValue<T>(read: (state: RootState, getters: EvaluationGetters) => T): T {
  const runtime = useRuntime();
  const { isAwake } = useScreen();
  const listItemId = useContext(ListItemContext);
  const getters = useMemo(() => ({ ...runtime, listItemId }), [runtime, listItemId]);
  const store = runtime.getStore();

  const last = useRef<{ value: T }>(undefined);
  const getSnapshot = () => {
    if (isAwake() || !last.current) last.current = { value: read(store.getState(), getters) };
    return last.current.value;
  };
  return useSyncExternalStore(store.subscribe, getSnapshot, getSnapshot);
}

/**
 * What `evaluate` makes of the store, computed again only when something has changed that the
 * definition refers to. `evaluate` is a function of a module, so that it stays the same.
 */
export function useEvaluation<D, T>(
  definition: D,
  evaluate: (definition: D, context: EvaluationContext) => T,
): T {
  return useStoreValue(
    useMemo(() => createEvaluator(definition, evaluate), [definition, evaluate]),
  );
}

/** The value of a binding, a template or a literal where the component stands. */
export function useValue(value: Value | undefined): unknown {
  return useEvaluation(value, evaluateBinding);
}

import { useEffect, useRef, useState, type ReactNode, type Ref } from 'react';
import {
  ActivityIndicator,
  Pressable,
  StyleSheet,
  View,
  type GestureResponderEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useRuntime } from '../context';
import { isEcho } from '../data/actions/echoes';
import { executeAction } from '../data/actions/executeAction';
import type { Size } from '../data/context';
import { events, objectTypes } from '../platformConstants';
import { getManifest } from '../data/model/getManifest';
import type { AppDefinition, ScreenObject } from '../types';
import { hasRole } from './library/libraryProps';
import { showChanges } from './showChanges';
import { TOUCH_SIZE } from './styles';

interface ActionWrapperProps {
  object: Partial<Pick<ScreenObject, 'type' | 'actions' | 'link' | 'children'>> & {
    attributes?: { accessibilityLabel?: string; width?: number; height?: number };
  };
  style?: StyleProp<ViewStyle>;
  /** How far outside a small box a touch still counts. */
  hitSlop?: number;
  disabled?: boolean;
  ref?: Ref<View>;
  children?: ReactNode;
}

/** Runs that end sooner show no sign of waiting. */
const PATIENCE = 250;

/** What a box lacks on each side of it to be met easily; a larger one would take its neighbours' taps. */
function getReach(limit: number, { width = TOUCH_SIZE, height = TOUCH_SIZE }: Partial<Size> = {}) {
  const [x, y] = [width, height].map((size) =>
    Math.min(limit, Math.max(0, (TOUCH_SIZE - size) / 2)),
  );
  return { top: y, right: x, bottom: y, left: x };
}

/** A browser hands the taps of a field on to what is around it; a phone does not. */
const isInField = (event?: GestureResponderEvent) =>
  /^(INPUT|SELECT|OPTION|TEXTAREA)$/.test((event?.target as { tagName?: string })?.tagName ?? '');

const getTapGroups = ({ actions }: ActionWrapperProps['object']) =>
  Object.values(actions ?? {}).filter((group) => group.eventType === events.TAP);

export const isTappable = (object: ActionWrapperProps['object']): boolean =>
  Boolean(object.link?.target) || getTapGroups(object).length > 0;

const isControl = (object: ScreenObject, app: AppDefinition): boolean =>
  object.type === objectTypes.LIBRARY_COMPONENT
    ? Boolean(object.actionRefs?.length) ||
      Boolean(getManifest(app, object)?.props.some((prop) => hasRole(prop, 'autosaveInput')))
    : isTappable(object);

const holders = new WeakMap<ScreenObject[], boolean>();

/** Whether other controls stand among the objects, at any depth. */
function holdControls(objects: ScreenObject[] | undefined, app: AppDefinition): boolean {
  if (!objects) return false;
  const known =
    holders.get(objects) ??
    objects.some((object) => isControl(object, app) || holdControls(object.children, app));
  holders.set(objects, known);
  return known;
}

/** The box in which a drawn object sits: a tap follows its link and runs its actions, one at a time. */
export function ActionWrapper(props: ActionWrapperProps) {
  const { object, style, hitSlop = 10, disabled, ref, children } = props;
  const app = useRuntime().getApp();
  const { handlePress, waiting } = usePress(object);
  if (!handlePress) {
    // What has no look and no taps of its own needs no box: the object's place is around it.
    if (!style) return children;
    return (
      <View ref={ref} style={[styles.box, style]} pointerEvents="box-none">
        {children}
      </View>
    );
  }
  return (
    <Pressable
      ref={ref}
      // Screen readers look for no further controls inside a button.
      accessibilityRole={holdControls(object.children, app) ? 'link' : 'button'}
      accessibilityLabel={object.attributes?.accessibilityLabel}
      aria-busy={waiting}
      disabled={disabled}
      hitSlop={getReach(hitSlop, object.attributes)}
      // A finger that begins to scroll does not press what it lands on. Browsers wait by themselves.
      unstable_pressDelay={50}
      onPress={(event) => (object.type === objectTypes.INPUT || !isInField(event)) && handlePress()}
      style={({ pressed }) => [styles.box, style, pressed && styles.pressed]}
    >
      <View style={[styles.box, waiting && styles.waiting]}>{children}</View>
      {waiting && <ActivityIndicator color="#999999" style={StyleSheet.absoluteFill} />}
    </Pressable>
  );
}

function usePress(object: ActionWrapperProps['object']) {
  const runtime = useRuntime();
  const running = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [waiting, setWaiting] = useState(false);
  useEffect(() => () => clearTimeout(timer.current), []);

  if (!isTappable(object)) return { handlePress: undefined, waiting };

  const handlePress = async () => {
    const [{ link }, groups] = [object, getTapGroups(object)];
    if (running.current || isEcho(object.actions ?? object, runtime)) return;
    if (link?.target) runtime.navigate({ ...link, params: runtime.getBindings() });
    if (!groups.length) return;
    running.current = true;
    timer.current = setTimeout(() => setWaiting(true), PATIENCE);
    await Promise.all(groups.map((group) => executeAction(group, runtime)));
    clearTimeout(timer.current);
    running.current = false;
    setWaiting(false);
    showChanges(groups, runtime);
  };
  return { handlePress, waiting };
}

const styles = StyleSheet.create({
  box: { flexGrow: 1 },
  pressed: { opacity: 0.7 },
  waiting: { opacity: 0.4 },
});

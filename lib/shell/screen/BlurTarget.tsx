import { BlurTargetView } from 'expo-blur';
import { useMemo, useState, type ReactNode, type RefObject } from 'react';
import { StyleSheet, type View } from 'react-native';
import { BlurTargetContext, useRuntime, useScreen } from '../../context';
import { getManifest } from '../../data/model/getManifest';
import { objectTypes } from '../../platformConstants';
import type { AppDefinition, ScreenDefinition, ScreenObject } from '../../types';
import { getFixedObjects } from './fixedObjects';

function blurs(object: ScreenObject, app: AppDefinition): boolean {
  if (object.type !== objectTypes.LIBRARY_COMPONENT) {
    return Boolean(object.children?.some((child) => blurs(child, app)));
  }
  const settings = getManifest(app, object)?.blursWith;
  return Boolean(
    settings &&
    Object.entries(settings).every(([name, value]) => object.attributes[name] === value),
  );
}

interface BlurTargetProps {
  screen: ScreenDefinition;
  header: ReactNode;
  body: ReactNode;
  footer: ReactNode;
}

/**
 * The parts of a screen in the order in which they are read. Its bars can blur the body; that slows the
 * drawing, so it is done only where one does.
 */
export function BlurTarget({ screen, header, body, footer }: BlurTargetProps) {
  const app = useRuntime().getApp();
  const fixed = getFixedObjects(screen, useScreen().deviceType);
  const isBlurred = useMemo(
    () =>
      [...fixed.under, ...fixed.top, ...fixed.bottom, ...fixed.over].some((object) =>
        blurs(object, app),
      ),
    [app, fixed],
  );
  // The header is there before the body, and has to hear of it.
  const [current, setCurrent] = useState<View | null>(null);
  const target = useMemo(() => (isBlurred ? { current } : undefined), [current, isBlurred]);
  return (
    <>
      <BlurTargetContext.Provider value={target}>{header}</BlurTargetContext.Provider>
      {isBlurred ? (
        // Its type knows only one form of the ref that it hands on.
        <BlurTargetView ref={setCurrent as unknown as RefObject<View>} style={styles.body}>
          {body}
        </BlurTargetView>
      ) : (
        body
      )}
      <BlurTargetContext.Provider value={target}>{footer}</BlurTargetContext.Provider>
    </>
  );
}

const styles = StyleSheet.create({ body: { flex: 1 } });

import { BlurTargetView } from 'expo-blur';
import { useMemo, useRef, type ReactNode } from 'react';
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
  body: ReactNode;
  /** The layer over the body. */
  children: ReactNode;
}

/** Lets fixed objects blur the body. That slows the drawing, so it is done only where one does. */
export function BlurTarget({ screen, body, children }: BlurTargetProps) {
  const app = useRuntime().getApp();
  const fixed = getFixedObjects(screen, useScreen().deviceType);
  const isBlurred = useMemo(
    () =>
      [...fixed.under, ...fixed.top, ...fixed.bottom, ...fixed.over].some((object) =>
        blurs(object, app),
      ),
    [app, fixed],
  );
  const target = useRef<View>(null);
  return (
    <>
      {isBlurred ? (
        <BlurTargetView ref={target} style={styles.body}>
          {body}
        </BlurTargetView>
      ) : (
        body
      )}
      <BlurTargetContext.Provider value={isBlurred ? target : undefined}>
        {children}
      </BlurTargetContext.Provider>
    </>
  );
}

const styles = StyleSheet.create({ body: { flex: 1 } });

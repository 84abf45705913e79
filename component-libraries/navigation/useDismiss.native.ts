import { useEffect, useEffectEvent, useRef } from 'react';
import { BackHandler, type View } from 'react-native';
import type { UseDismiss } from './useDismiss';

/** The back button closes the menu, and not the screen below it. */
export const useDismiss: UseDismiss = (close) => {
  const handleBack = useEffectEvent(close);
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      handleBack();
      return true;
    });
    return () => subscription.remove();
  }, []);
  return useRef<View>(null);
};

import { useEffect } from 'react';
import { BackHandler } from 'react-native';
import { NAVIGATION_BACK } from '../../platformConstants';
import type { BackButton } from './useBackButton';

/** Follows the phone's back button; on the first screen the press is left to the phone. */
export const useBackButton: BackButton = (routes, navigate) => {
  const isFirst = routes.length < 2;
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      if (!isFirst) navigate({ target: NAVIGATION_BACK });
      return !isFirst;
    });
    return () => subscription.remove();
  }, [isFirst, navigate]);
};

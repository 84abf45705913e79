import { useEffect } from 'react';
import { BackHandler } from 'react-native';
import type { BackButton } from './useBackButton';

/** Hands the phone's back button to the navigator; a press that it leaves goes to the phone. */
export const useBackButton: BackButton = (goBack) => {
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', goBack);
    return () => subscription.remove();
  }, [goBack]);
};

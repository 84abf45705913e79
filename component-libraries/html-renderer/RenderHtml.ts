import { lazy } from 'react';

/** A quarter of the app's code, and hardly ever needed: browsers load it when it is. */
export const RenderHtml = lazy(() => import('react-native-render-html'));

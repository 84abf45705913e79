import { lazy } from 'react';

/** Phones have the code with them, and run it when it is first needed. */
export const RenderHtml = lazy(async () => require('react-native-render-html'));

import { createElement, type FunctionComponent } from 'react';

/** A component whose code is in the app's script, but runs only when it is first drawn. */
export const onFirstUse =
  (load: () => FunctionComponent): FunctionComponent =>
  (props) =>
    createElement(load(), props);

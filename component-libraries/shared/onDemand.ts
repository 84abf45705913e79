import { createElement, lazy, Suspense, type FunctionComponent } from 'react';

/** A component of a library whose script a browser fetches when the first of them is drawn. */
export function onDemand<Name extends string>(
  load: () => Promise<Record<NoInfer<Name>, FunctionComponent>>,
  name: Name,
): FunctionComponent {
  const Loaded = lazy<FunctionComponent>(async () => ({ default: (await load())[name] }));
  return (props) => createElement(Suspense, null, createElement(Loaded, props));
}

import { createElement, lazy, Suspense, useState, type FunctionComponent } from 'react';

/**
 * A component of a library whose script a browser fetches when the first of them is drawn. Where the
 * script does not come drawing fails, and whatever is drawn afresh asks for it again.
 */
export function onDemand<Name extends string>(
  load: () => Promise<Record<NoInfer<Name>, FunctionComponent>>,
  name: Name,
): FunctionComponent {
  const prepare = () =>
    lazy<FunctionComponent>(async () => {
      try {
        return { default: (await load())[name] };
      } catch (failure) {
        prepared = prepare();
        throw failure;
      }
    });
  let prepared = prepare();

  return function OnDemand(props) {
    // React draws once more by itself after a failure: that must not ask again, or it would never end.
    const [Loaded] = useState(() => prepared);
    return createElement(Suspense, null, createElement(Loaded, props));
  };
}

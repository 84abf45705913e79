import type { AppDefinition, ComponentManifest, LibraryObject } from '../../types';

/** Says which props a component takes; nothing for a component that nobody describes. */
export function getManifest(
  app: AppDefinition,
  { attributes: { libraryName, componentName }, libraryComponentManifest }: LibraryObject,
): ComponentManifest | undefined {
  return app.libraryComponentManifests[libraryName]?.[componentName] ?? libraryComponentManifest;
}

import { lazy, Suspense, type ComponentType } from 'react';
import { View } from 'react-native';
import type { ObjectProps } from './ObjectProps';

/** A browser fetches the script of these components when the first is drawn. Its room is kept. */
function onDemand<Props extends ObjectProps>(load: () => Promise<ComponentType<Props>>) {
  const Loaded: ComponentType<Props> = lazy(async () => ({ default: await load() }));
  return (props: Props) => (
    <Suspense fallback={<View style={{ height: props.object.attributes.height }} />}>
      <Loaded {...props} />
    </Suspense>
  );
}

export const LocationInput = onDemand(async () => (await import('./rareComponents')).LocationInput);

export const Table = onDemand(async () => (await import('./rareComponents')).Table);

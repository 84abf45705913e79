/*
 * Puts a light wrapper in place of each of two components until their shared script has arrived.
 * An instance starts as an empty box, may show a failure while it retries, and ends by passing its
 * props on to the real component.
 */
import { useEffect, useState, type ComponentType } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ObjectProps } from './ObjectProps';

const RETRY_INTERVAL = 5_000;

/**
 * A browser fetches the script of these components when the first is drawn. Their room is kept until
 * then; a script that does not come is asked for again.
 */
function onDemand<Props extends ObjectProps>(load: () => Promise<ComponentType<Props>>) {
  // Shared by all instances of one wrapper, so those mounted after the load draw the component at
  // once.
  let loaded: ComponentType<Props> | undefined;

  return function OnDemand(props: Props) {
    const [Loaded, setLoaded] = useState(() => loaded);
    const [failed, setFailed] = useState(false);
    useEffect(() => {
      let timer: ReturnType<typeof setTimeout>;
      async function fetch() {
        try {
          loaded = await load();
          // React calls a function given to a state setter, so the component has to be wrapped in
          // another function to be stored.
          setLoaded(() => loaded);
        } catch {
          setFailed(true);
          timer = setTimeout(fetch, RETRY_INTERVAL);
        }
      }
      if (!loaded) void fetch();
      return () => clearTimeout(timer);
    }, []);

    if (Loaded) return <Loaded {...props} />;
    return (
      <View style={[styles.room, { minHeight: props.object.attributes.height }]}>
        {failed && (
          <Text role="alert" style={styles.failure}>
            This part could not be loaded. Trying again…
          </Text>
        )}
      </View>
    );
  };
}

/**
 * Both wrappers import the same module, so its code runs once.
 */
export const LocationInput = onDemand(async () => (await import('./rareComponents')).LocationInput);

export const Table = onDemand(async () => (await import('./rareComponents')).Table);

const styles = StyleSheet.create({
  room: { justifyContent: 'center' },
  failure: { color: '#757575', fontSize: 13, textAlign: 'center' },
});

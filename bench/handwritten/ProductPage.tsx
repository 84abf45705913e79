/*
 * Typed text becomes the state search, whose effect dispatches loadProducts; the list then draws
 * the ids found in the store. Rows receive only an id and read their product themselves.
 */
import { useDeferredValue, useEffect, useState } from 'react';
import { Button, FlatList, StyleSheet, TextInput, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { DEBOUNCE_TIME } from '../../lib/platformConstants';
import { ProductRow } from './ProductRow';
import { loadProducts, type Dispatch, type State } from './store';

/** The product list as a React Native developer writes it. */
export function ProductPage({ onBack }: { onBack(): void }) {
  const dispatch = useDispatch<Dispatch>();
  const [search, setSearch] = useState('');
  // The shop has more products than the page: the service searches them, once the typing pauses.
  useEffect(() => {
    const load = () => void dispatch(loadProducts(search));
    // The first load and a cleared field do not wait for the pause.
    if (!search) return load();
    const timer = setTimeout(load, DEBOUNCE_TIME);
    // Each new text cancels the timer of the one before, so quick typing of "sho" loads once, for
    // "sho".
    return () => clearTimeout(timer);
  }, [dispatch, search]);

  const ids = useSelector((state: State) => state.ids);
  // React may draw the new rows later, which keeps the input responsive. While the deferred list
  // is still empty, the list below takes ids directly, so the first products do not wait.
  const found = useDeferredValue(ids);
  return (
    <FlatList
      data={found.length ? found : ids}
      keyExtractor={String}
      renderItem={({ item }) => <ProductRow id={item} />}
      initialNumToRender={8}
      maxToRenderPerBatch={4}
      windowSize={5}
      ListHeaderComponent={
        <View style={styles.header}>
          <Button title="Back" onPress={onBack} />
          <TextInput
            value={search}
            onChangeText={setSearch}
            placeholder="Search..."
            aria-label="Search..."
            style={styles.field}
          />
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  header: { padding: 16, gap: 12 },
  field: {
    height: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: '#c9c5c0',
    fontSize: 16,
    color: '#424242',
  },
});

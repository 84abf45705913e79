import { useDeferredValue, useEffect, useMemo, useState } from 'react';
import { Button, FlatList, StyleSheet, TextInput, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { ProductRow } from './ProductRow';
import { loadProducts, type Dispatch, type State } from './store';

/** The product list as a React Native developer writes it. */
export function ProductPage({ onBack }: { onBack(): void }) {
  const dispatch = useDispatch<Dispatch>();
  useEffect(() => void dispatch(loadProducts()), [dispatch]);

  const [search, setSearch] = useState('');
  const sought = useDeferredValue(search);
  const ids = useSelector((state: State) => state.ids);
  const products = useSelector((state: State) => state.products);
  const found = useMemo(() => {
    const text = sought.toLowerCase();
    return ids.filter((id) => products[id]?.name.toLowerCase().includes(text));
  }, [ids, products, sought]);
  return (
    <FlatList
      data={found}
      keyExtractor={String}
      renderItem={({ item }) => <ProductRow id={item} />}
      initialNumToRender={8}
      maxToRenderPerBatch={4}
      windowSize={7}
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

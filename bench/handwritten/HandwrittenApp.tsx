/*
 * Switches between a button and the product list by one state, with both inside the provider of a
 * single store.
 */
import { useEffect, useState } from 'react';
import { Button, StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { openDoor } from '../door';
import { ProductPage } from './ProductPage';
import { changePrice, createProductStore } from './store';

const store = createProductStore();

/** A start page, and the product list behind it. */
export function HandwrittenApp() {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    // The store lives outside the component, so opening the door once is enough, whichever page is
    // showing. The optional typeElsewhere is left out.
    openDoor({ changePrice: (id, price) => void store.dispatch(changePrice(id, price)) });
  }, []);
  return (
    <Provider store={store}>
      <View style={styles.app}>
        {isOpen ? (
          <ProductPage onBack={() => setOpen(false)} />
        ) : (
          <Button title="Products" onPress={() => setOpen(true)} />
        )}
      </View>
    </Provider>
  );
}

const styles = StyleSheet.create({ app: { flex: 1 } });

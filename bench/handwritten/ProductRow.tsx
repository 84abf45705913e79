/*
 * Draws one product of the list and its like switch. The row and the switch each select their own
 * piece of the store by id, so a change redraws only the parts that show it.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { Image } from 'expo-image';
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { settings } from '../../app/settings';
import { like, type State } from './store';

/**
 * Made once for all rows, because creating a formatter costs far more than using it. The undefined
 * locale means the device's own.
 */
const currency = new Intl.NumberFormat(undefined, { style: 'currency', currency: 'USD' });

/**
 * With the id as its only prop, memo lets the row skip redraws of the list around it.
 */
export const ProductRow = memo(function ProductRow({ id }: { id: number }) {
  // A reload may bring a new object with the same values; shallowEqual compares field by field and
  // spares the row that redraw.
  const product = useSelector((state: State) => state.products[id], shallowEqual);
  if (!product) return null;
  const { name, price, image } = product;
  return (
    <View style={styles.row}>
      <Image
        source={`${settings.imageUploadsBaseURL}/${image}?orient&w=80&h=96&fit=crop`}
        contentFit="cover"
        transition={250}
        loading="eager"
        style={styles.image}
      />
      <View style={styles.texts}>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
        <Text style={styles.price}>{currency.format(price)}</Text>
      </View>
      <LikeToggle id={id} name={name} />
    </View>
  );
});

/**
 * A component of its own, so that a like redraws the icon and not the picture and texts.
 */
function LikeToggle({ id, name }: { id: number; name: string }) {
  // A product without an entry counts as not liked.
  const liked = useSelector((state: State) => state.liked[id] ?? false);
  const dispatch = useDispatch();
  return (
    <Pressable
      role="switch"
      aria-checked={liked}
      aria-label={`Like ${name}`}
      hitSlop={10}
      onPress={() => dispatch(like(id, !liked))}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <MaterialIcons
        name={liked ? 'favorite' : 'favorite-border'}
        size={24}
        color={liked ? '#9b0505' : '#424242'}
      />
    </Pressable>
  );
}

/**
 * The picture's 80 by 96 is also requested in its address above; change both together.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 96,
    marginHorizontal: 16,
    marginBottom: 12,
  },
  image: { width: 80, height: 96, borderRadius: 6 },
  texts: { flex: 1, marginHorizontal: 16, gap: 6 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '500', color: '#424242' },
  price: { fontSize: 14, lineHeight: 20, color: '#424242' },
  pressed: { opacity: 0.7 },
});

/*
 * Draws a rating as a row of icons, with getFill choosing the icon and colour of each place. A row
 * that cannot be edited is a single image to screen readers, while an editable one is a radio
 * group with a touch area around each icon. The component keeps no rating of its own: a tap hands
 * the new number to the editable value, and the row changes when that value comes back through the
 * props.
 */
import { StyleSheet, View } from 'react-native';
import type { EditableValue, Switch } from '../props';
import { MaterialIcon } from '../shared/MaterialIcon';
import { TOUCH_SIZE, Touchable } from '../shared/Touchable';
import { getFill } from './getFill';

interface StarRatingProps {
  /** What is shown when the user cannot rate. */
  rating?: number | string;
  /** What the user rates. */
  ratingEditable?: EditableValue<number>;
  editable?: Switch;
  numberOfStars?: number;
  starSize?: number;
  iconType?: string;
  setIcon?: string;
  unsetIcon?: string;
  activeColor?: string;
  inactiveColor?: string;
}

const stars = { full: 'star', half: 'star-half', empty: 'star-border' };

/** A rating as a row of icons; where it is editable, a tap on one sets it. */
export function StarRating(props: StarRatingProps) {
  const { rating = 0, ratingEditable, editable, numberOfStars = 5, starSize = 24 } = props;
  const { activeColor = '#ffc00e', inactiveColor = '#333' } = props;
  // The rating may arrive as a string. Whatever is missing or not a number counts as 0.
  const shown = Number(editable ? ratingEditable?.value : rating) || 0;

  const { setIcon = 'star', unsetIcon = 'star-border' } = props;
  // Custom icons have no half form, so a half place gets the set icon: 3.5 then looks like four.
  const icons =
    props.iconType === 'star' ? stars : { full: setIcon, half: setIcon, empty: unsetIcon };
  const row = Array.from({ length: numberOfStars }, (_, place) => {
    const fill = getFill(shown, place);
    const color = fill === 'empty' ? inactiveColor : activeColor;
    return <MaterialIcon key={place} name={icons[fill]} size={starSize} color={color} />;
  });
  if (!editable) {
    const label = shown ? `Rated ${shown.toFixed(1)} of ${numberOfStars}` : 'Not rated yet';
    return (
      <View style={styles.row} accessible role="img" aria-label={label}>
        {row}
      </View>
    );
  }
  // Each icon sits in the middle of a wider touch area. For a 24 point star the margin is (24 -
  // 44) / 2 = -10, which brings the first icon back to the left edge of the row.
  return (
    <View
      style={[styles.row, { marginLeft: (starSize - TOUCH_SIZE) / 2 }]}
      role="radiogroup"
      aria-label="Rating"
    >
      {row.map((star, place) => (
        <Touchable
          key={place}
          role="radio"
          label={`${place + 1} of ${numberOfStars} stars`}
          checked={shown === place + 1}
          action={async () => ratingEditable?.onChange(place + 1)}
          ripple={{ borderless: true, radius: TOUCH_SIZE / 2 }}
          style={styles.touch}
        >
          {() => star}
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  touch: {
    flexShrink: 1,
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

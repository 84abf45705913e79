/*
 * Draws a row of dots that act as radio buttons, with the active one in its own colour. The dots
 * keep no state: a tap reports its index, counted from 0, and the caller answers with a new
 * `activeIndex`.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../shared/Touchable';

interface DotsProps {
  count: number;
  activeIndex: number;
  activeColor?: string;
  inactiveColor?: string;
  onChange: (index: number) => void;
}

/** One dot for each picture; a tap leads to the picture. */
export function Dots(props: DotsProps) {
  const {
    count,
    activeIndex,
    activeColor = '#212121',
    inactiveColor = '#bdbdbd',
    onChange,
  } = props;
  return Array.from({ length: count }, (_, index) => (
    <Touchable
      key={index}
      label={`Picture ${index + 1} of ${count}`}
      role="radio"
      checked={index === activeIndex}
      action={async () => onChange(index)}
      ripple={null}
      style={styles.touch}
    >
      <View
        style={[
          styles.dot,
          { backgroundColor: index === activeIndex ? activeColor : inactiveColor },
        ]}
      />
    </Touchable>
  ));
}

/**
 * The touch areas lie side by side, so 8 points remain between two dots, and each can be hit well
 * above and below its 8 points.
 */
const styles = StyleSheet.create({
  touch: { width: 16, height: 40, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 8, height: 8, borderRadius: 4, boxShadow: '0 0 2px rgba(0, 0, 0, 0.25)' },
});

/*
 * Draws the foot of a table from the Pages object and keeps no state of its own. A press calls the
 * function that Pages holds for that direction, and a direction without a function gets a disabled
 * arrow.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { sharedStyles } from '../styles';
import type { Theme } from './makeTheme';
import type { Pages } from './usePages';

/**
 * The keys are also the type of an arrow's direction, and as const keeps the icon names literal,
 * as the icon component's types require.
 */
const arrows = {
  previous: { icon: 'arrow-back', label: 'Previous page' },
  next: { icon: 'arrow-forward', label: 'Next page' },
} as const;

/** The foot of a table: two arrows, and beside them why a page is not there yet. */
export function PaginationControls({ pages, theme }: { pages: Pages; theme: Theme }) {
  // The failure appears here only beside rows that are still shown. The status box stays when it
  // is empty, since its flex keeps the arrows at the right edge.
  return (
    <View style={styles.controls}>
      <View style={styles.status}>
        {pages.nextPageLoading && <ActivityIndicator color="#999999" />}
        {pages.failed && pages.rows.length > 0 && <Failure theme={theme} />}
      </View>
      <PaginationArrow direction="previous" onPress={pages.goToPreviousPage} theme={theme} />
      <PaginationArrow direction="next" onPress={pages.goToNextPage} theme={theme} />
    </View>
  );
}

export const Failure = ({ theme }: { theme: Theme }) => (
  <Text role="alert" style={[theme.cellText, styles.failure]}>
    Some rows could not be loaded.
  </Text>
);

interface ArrowProps {
  direction: keyof typeof arrows;
  /** Without it there is no page in that direction. */
  onPress?(): void;
  theme: Theme;
}

/**
 * The missing handler alone both disables the arrow and dims it, so the two cannot disagree.
 */
const PaginationArrow = ({ direction, onPress, theme }: ArrowProps) => (
  <Pressable
    role="button"
    accessibilityLabel={arrows[direction].label}
    disabled={!onPress}
    onPress={onPress}
    style={({ pressed }) => [styles.arrow, pressed && sharedStyles.pressed, !onPress && styles.off]}
  >
    <MaterialIcons name={arrows[direction].icon} size={20} color={theme.color} />
  </Pressable>
);

const styles = StyleSheet.create({
  controls: { alignItems: 'center', flexDirection: 'row', paddingLeft: 12, paddingRight: 4 },
  status: { alignItems: 'flex-start', flex: 1 },
  failure: { fontWeight: '400' },
  arrow: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  off: { opacity: 0.2 },
});

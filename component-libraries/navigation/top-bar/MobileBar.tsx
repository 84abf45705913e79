/*
 * Draws the bar with a title and a menu icon, and a panel with the profile, the items and the
 * buttons while the menu is shown. `useSlide` holds the state of the menu: its `open` goes to the
 * icon in the bar, its `close` to everything in the panel that can end it, and its animated value
 * moves the panel. The panel stays mounted until the closing motion has finished.
 */
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { NO_INSETS, OVERHANG, plain } from '../look';
import { MenuButton } from '../MenuButton';
import { Overlay } from '../Overlay';
import { useSlide } from '../useSlide';
import { AdditionalNavigation } from './AdditionalNavigation';
import { Bar } from './Bar';
import { MenuItems } from './MenuItems';
import { ProfileBlock } from './ProfileImage';
import { Title } from './Title';
import type { FormProps } from './topNavProps';
import { centerStyles, variants } from './variants';

/** The bar of phones and tablets: the title, and an icon that brings the panel down. */
export function MobileBar(props: FormProps) {
  const { menu, title = {}, _layoutGuides = NO_INSETS } = props;
  // Held here and not in Panel, which is mounted only while `isShown` is true. When `topScreen`
  // turns false, an open menu closes by itself.
  const slide = useSlide(props.topScreen);
  const { barHeight, paddingLeft } = variants[menu.variant];
  // The universal layout overrides the mobile alignment. With "right" the title takes the free
  // space on its left and the icon follows it; otherwise the icon takes that space and stays at
  // the right end.
  const alignment = title.universalLayout ? 'left' : title.mobileAlignment;
  return (
    <Bar options={props} height={barHeight} paddingLeft={paddingLeft} inset={_layoutGuides.top}>
      <View
        style={
          alignment === 'center'
            ? [centerStyles, styles.centered]
            : [styles.title, alignment === 'right' && styles.atEnd]
        }
      >
        <View style={styles.limit}>
          <Title variant={menu.variant} titleOptions={title} menuHeight={barHeight} />
        </View>
      </View>
      <MenuButton
        label="Open menu"
        icon="menu"
        color={menu.menuItems.mobileMenuIconColor}
        onPress={slide.open}
        style={[styles.icon, alignment !== 'right' && styles.atEnd]}
      />
      {slide.isShown && (
        <Overlay close={slide.close}>
          <Panel {...props} slide={slide} />
        </Overlay>
      )}
    </Bar>
  );
}

/** Covers the screen. The icon that closes it lies where the one that has opened it does. */
function Panel({ slide, ...props }: FormProps & { slide: ReturnType<typeof useSlide> }) {
  const window = useWindowDimensions();
  // The window's height serves only if the host passes no `_screenHeight`.
  const { menu, backgroundColor = plain.ground, _screenHeight = window.height } = props;
  const { top, bottom } = props._layoutGuides ?? NO_INSETS;
  // Both insets are added so that the panel starts fully out of sight even if the height leaves
  // them out. With 800, 40 and 30 it starts at -870, is at -435 when the value is 0.5, and ends at
  // 0.
  const translateY = slide.value.interpolate({
    inputRange: [0, 1],
    outputRange: [-(_screenHeight + top + bottom), 0],
  });
  const box = { backgroundColor, paddingTop: top, paddingBottom: bottom };
  // The head repeats the bar's measures, so that the two icons line up: the top inset, a height of
  // `barHeight` less OVERHANG, and 20 at the right. Change them in Bar and here together.
  return (
    <Animated.View style={[styles.panel, box, { transform: [{ translateY }] }]}>
      <View style={[styles.head, { height: variants[menu.variant].barHeight - OVERHANG }]}>
        <MenuButton
          label="Close menu"
          icon="close"
          color={menu.menuItems.mobileMenuIconColor}
          onPress={slide.close}
          style={styles.icon}
        />
      </View>
      <ScrollView>
        <ProfileBlock {...props.profileImage} closeMobileMenu={slide.close} />
        <MenuItems {...menu} closeMobileMenu={slide.close} />
      </ScrollView>
      <AdditionalNavigation
        {...props.additionalNavigation}
        variant={menu.variant}
        closeMobileMenu={slide.close}
      />
    </Animated.View>
  );
}

/**
 * A centred title keeps 56 free at both sides, which leaves room for the icon and keeps the title
 * in the middle.
 */
const styles = StyleSheet.create({
  title: { flexShrink: 1 },
  centered: { marginHorizontal: 56 },
  limit: { maxWidth: '100%' },
  atEnd: { marginLeft: 'auto' },
  // The icon ends at the bar's padding, its touch area in it.
  icon: { marginRight: -12 },
  panel: { flex: 1 },
  head: { alignItems: 'flex-end', justifyContent: 'center', paddingRight: 20 },
});

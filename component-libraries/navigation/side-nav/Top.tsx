/*
 * Draws a bar with a menu icon and a title, and the drawer that the icon opens. The slide is the
 * shared state: it tells whether the Overlay is mounted, and its value moves the drawer and fades
 * the scrim together. Scrim, close icon, Overlay and the parts of the menu all close through the
 * same slide.close. The drawer provides its own SideNavContext, since no context of the screen
 * gets through the Overlay.
 */
import { Animated, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { TOUCH_SIZE } from '../../shared/Touchable';
import { NO_INSETS, OVERHANG } from '../look';
import { MenuButton } from '../MenuButton';
import { Overlay } from '../Overlay';
import { useSlide } from '../useSlide';
import { Side } from './Side';
import { SideNavContext } from './SideNavContext';
import { getSurface, PADDING_TOP, type SideNavProps } from './sideNavProps';
import { getTitleHeight, ICON_BOX, TitleTopBar } from './Title';

/** A bar with the title, whose icon opens the side menu as a drawer. */
export function Top(props: SideNavProps) {
  const { title, menuIcon = 'menu', _screenWidth: width, _layoutGuides = NO_INSETS } = props;
  const slide = useSlide(props.topScreen);
  // The bar is pulled up by this much and padded by the same, so its ground reaches higher while
  // its content stays in place. A top inset of 24 gives 24 + 20 = 44.
  const reach = _layoutGuides.top + OVERHANG;
  return (
    <View
      style={[
        styles.bar,
        getSurface(props, 'Bottom'),
        { width, marginTop: -reach, paddingTop: reach },
      ]}
    >
      <MenuButton
        label="Open menu"
        icon={menuIcon}
        color={props.menuIconColor}
        onPress={slide.open}
        style={styles.open}
      />
      {title?.enabled ? <TitleTopBar {...title} /> : null}
      {slide.isShown && (
        <Overlay close={slide.close}>
          <Drawer {...props} slide={slide} />
        </Overlay>
      )}
    </View>
  );
}

/**
 * At 423 the share would be 359.55, so the width hardly jumps where the fixed 360 takes over.
 */
const getDrawerWidth = (screenWidth: number) => (screenWidth < 423 ? 0.85 * screenWidth : 360);

function Drawer({ slide, ...props }: SideNavProps & { slide: ReturnType<typeof useSlide> }) {
  const window = useWindowDimensions();
  const { title, backIcon, _screenWidth = window.width, _layoutGuides = NO_INSETS } = props;
  const width = getDrawerWidth(_screenWidth);
  // At 0 the drawer lies a full width off to the left, at 1 in its place. A drawer of 340 is at
  // -170 halfway.
  const translateX = slide.value.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] });
  // Any value other than "dark", or none, gives the light scrim.
  const scrim = props.openMenuBackgroundColor === 'dark' ? styles.dark : styles.light;
  // Serves the menu and the close icon, which is centred on the height of the title; both must
  // start from the same edge.
  const paddingTop = _layoutGuides.top + PADDING_TOP;
  return (
    <SideNavContext.Provider value={{ size: 'top', closeDrawer: slide.close, _layoutGuides }}>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: slide.value }]}>
        <Pressable
          role="button"
          aria-label="Back to the screen"
          onPress={slide.close}
          style={[styles.fill, scrim]}
        />
      </Animated.View>
      <Animated.View testID="drawer" style={[styles.fill, { width, transform: [{ translateX }] }]}>
        <Side sections={props} style={[styles.fill, getSurface(props, 'Right'), { paddingTop }]} />
        {title?.enabled && backIcon ? (
          <MenuButton
            label="Close menu"
            icon={backIcon}
            size={24}
            color={props.backIconColor}
            onPress={slide.close}
            style={[styles.close, { top: paddingTop + (getTitleHeight(title) - TOUCH_SIZE) / 2 }]}
          />
        ) : null}
      </Animated.View>
    </SideNavContext.Provider>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  open: { width: ICON_BOX, height: 66 },
  fill: { flex: 1 },
  dark: { backgroundColor: 'rgba(0, 0, 0, .2)' },
  light: { backgroundColor: 'rgba(255, 255, 255, .2)' },
  close: { position: 'absolute', right: 4 },
});

/*
 * Draws a row of tabs from a fixed set of keys, each tab with an icon above its label. Which tab
 * is current comes from the activeTab prop alone; a tap runs the tab's action and changes nothing
 * in here. While that action is waiting, Touchable passes this on to the tab's content, which can
 * then show a spinner in place of the icon.
 */
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { Action, LibraryProps, Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { Touchable } from '../../shared/Touchable';

interface Tab {
  enabled?: Switch;
  icon?: string;
  label?: string;
  action?: Action | null;
  styles?: { label?: TextAttributes };
}

/**
 * The order here is the order on the bar. The props type is derived from this list, so a new key
 * becomes a valid prop at the same time.
 */
const tabKeys = ['tab0', 'tab1', 'tab2', 'tab3', 'tab4'] as const;

/**
 * Fills in field by field: a first tab that sets only its label keeps the home icon. Only
 * undefined is replaced, so an empty label stays empty.
 */
const homeTab = { icon: 'home', label: 'Home' };

interface TabNavigatorProps
  extends
    Partial<Record<(typeof tabKeys)[number], Tab>>,
    Partial<Pick<LibraryProps, '_fonts' | 'getFlags'>> {
  /** The key of the current tab. */
  activeTab?: string;
  /**
   * Used for the tab whose key equals activeTab; if no key matches, all tabs take inactiveColor
   * and none is selected.
   */
  activeColor?: string;
  inactiveColor?: string;
  backgroundColor?: string;
}

/** The bar at the bottom of a screen that leads to the app's main screens. */
export function TabNavigator(props: TabNavigatorProps) {
  const { activeTab, _fonts, getFlags } = props;
  // Without getFlags this is undefined, and the icon then stays in place while an action is
  // waiting.
  const showsLoading = getFlags?.().hasUpdatedLoadingStates;
  return (
    <View style={[styles.bar, { backgroundColor: props.backgroundColor }]} role="tablist">
      {tabKeys.map((key) => {
        const tab = props[key] ?? {};
        // The first tab is always there.
        const fallback = key === 'tab0' ? homeTab : undefined;
        // The enabled switch is not looked at for tab0; the other tabs need it to be on.
        if (!fallback && !tab.enabled) return null;
        const { icon = fallback?.icon, label = fallback?.label } = tab;
        const color = key === activeTab ? props.activeColor : props.inactiveColor;
        // Has no colour, because the active or inactive colour is applied after the tab's own
        // label style and wins over it.
        const labelStyle = { fontSize: 11, fontFamily: _fonts?.body };
        return (
          <Touchable
            key={key}
            role="tab"
            label={label}
            selected={key === activeTab}
            action={tab.action ?? stay}
            ripple={{ borderless: true, radius: 40 }}
            style={styles.tab}
          >
            {(waiting) => (
              <>
                {waiting && showsLoading ? (
                  <ActivityIndicator size="small" color={color} style={styles.icon} />
                ) : (
                  <MaterialIcon name={icon} size={24} color={color} />
                )}
                <Text
                  numberOfLines={1}
                  style={[getTextStyle(labelStyle, tab.styles?.label), { color }]}
                >
                  {label}
                </Text>
              </>
            )}
          </Touchable>
        );
      })}
    </View>
  );
}

/** A tab without an action takes the tap and stays where it is. */
const stay: Action = async () => undefined;

/** The fill reaches below the bar's own 56 points, as far as any screen's lower inset. */
const BELOW = 100;

/**
 * The bar is 56 + 100 = 156 high. The bottom padding of 100 keeps the tabs in the upper 56, and
 * the negative margin takes the same 100 out of the layout, so the bar takes up only 56. All three
 * must use the same value. The spinner's height of 24 equals the icon's size, which keeps the
 * label from moving when one replaces the other.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    height: 56 + BELOW,
    paddingBottom: BELOW,
    marginBottom: -BELOW,
    boxShadow: '0 -1px 0 rgba(0, 0, 0, 0.08)',
  },
  icon: { height: 24 },
  tab: { flex: 1, minWidth: 60, alignItems: 'center', paddingTop: 8, gap: 1 },
});

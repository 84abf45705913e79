/*
 * Lists, by component name, the props that these controls take and the kind of value that goes
 * into them. The maps of prop name to kind pass through `props` for the component itself and
 * through `child` for a named part inside it, such as the title of a bar. Parts that differ only
 * in name come from mapping a list of names over a helper, so their props can't drift apart.
 */
import type { ComponentManifest } from '../../lib/types';
import { child, props, text, toggle } from './manifestParts';

/**
 * `toggle` is spread last, so a key it shared with the four before it would win. IconToggle and
 * two of the list parts use the same set, so a change to it reaches them as well.
 */
const barIcon = (name: string) =>
  child(name, { enabled: 'boolean', icon: 'icon', iconType: 'text', action: 'action', ...toggle });

/**
 * Used directly as the callback of `map`, which also passes the index: a second parameter added
 * here would receive that number.
 */
const tab = (name: string) =>
  child(name, { enabled: 'boolean', icon: 'icon', label: text(11, '500'), action: 'action' });

/** The bars, buttons and icons of the material components. */
export const controlManifests: Record<string, ComponentManifest> = {
  ActionButton: {
    displayName: 'Action Button',
    resizeY: true,
    props: props({
      icon: 'icon',
      color: 'color',
      backgroundColor: 'color',
      buttonType: 'text',
      resizeMethod: 'text',
      action: 'action',
      accessibilityLabel: 'text',
    }),
  },
  AppBar: {
    displayName: 'App Bar',
    blursWith: { barType: 'translucent' },
    props: props({
      barType: 'text',
      backgroundColor: 'color',
      color: 'color',
      translucentColor: 'color',
      backgroundImage: 'image',
      bottomBorder: 'boolean',
      borderWidth: 'number',
      borderColor: 'color',
      shadow: 'boolean',
      v2: 'boolean',
    }),
    childComponents: [
      child('title', {
        titleType: 'text',
        text: text(20, '500', { fontFamily: '@heading' }),
        align: 'text',
        logoImage: 'image',
        logoSize: 'number',
      }),
      ...['leftIcon', 'rightIcon1', 'rightIcon2'].map(barIcon),
    ],
  },
  Button: {
    displayName: 'Button',
    resizeY: true,
    props: props({
      text: text(14, '500'),
      upperCase: 'boolean',
      type: 'text',
      icon: 'icon',
      primaryColor: 'color',
      contrastColor: 'color',
      borderRadius: 'number',
      shadow: 'boolean',
      action: 'action',
      accessibilityLabel: 'text',
    }),
  },
  Icon: {
    displayName: 'Icon',
    props: props({
      iconName: 'icon',
      iconSize: 'number',
      iconColor: 'color',
      onPress: 'action',
      accessibilityLabel: 'text',
    }),
  },
  IconToggle: {
    displayName: 'Icon Toggle',
    props: props(toggle),
  },
  TabNavigator: {
    displayName: 'Tab Navigator',
    props: props({
      activeTab: 'text',
      activeColor: 'color',
      inactiveColor: 'color',
      backgroundColor: 'color',
    }),
    childComponents: ['tab0', 'tab1', 'tab2', 'tab3', 'tab4'].map(tab),
  },
};

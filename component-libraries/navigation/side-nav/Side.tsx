/*
 * Stacks the enabled sections of a side menu. Title and items share a view that takes all the free
 * height, which pushes the button and the profile down to the foot. The caller supplies the outer
 * style and must provide the SideNavContext, from which the sections read their size and insets.
 */
import { useContext } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Callout, type CalloutOptions } from './Callout';
import { Menu, type MenuOptions } from './Menu';
import { Profile, type ProfileOptions } from './Profile';
import { SideNavContext } from './SideNavContext';
import { Title, type TitleOptions } from './Title';

export interface Sections extends MenuOptions {
  title?: TitleOptions;
  bottomButton?: CalloutOptions;
  profileSection?: ProfileOptions;
}

/** The sections of a side menu from top to bottom, in a panel, a rail or the drawer. */
export function Side({ sections, style }: { sections: Sections; style: StyleProp<ViewStyle> }) {
  const { title, bottomButton, profileSection } = sections;
  // Just one place may add this inset. If Profile and this view both did, an inset of 16 would
  // leave 32.
  const { bottom } = useContext(SideNavContext)._layoutGuides;
  return (
    <View
      role="navigation"
      testID="side-menu"
      style={[style, { paddingBottom: profileSection?.enabled ? 0 : bottom }]}
    >
      <View style={styles.upper}>
        {title?.enabled ? <Title {...title} /> : null}
        <Menu {...sections} />
      </View>
      {bottomButton?.enabled ? <Callout {...bottomButton} /> : null}
      {profileSection?.enabled ? <Profile {...profileSection} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({ upper: { flex: 1, paddingBottom: 16 } });

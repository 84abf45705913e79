/*
 * Lays out the bar of a desktop, where the menu stands in the row itself and needs no panel. The
 * menu's `alignment` decides which box takes the automatic left margin, and so where the free
 * space goes. A centred menu leaves the flow and lies over the row.
 */
import { StyleSheet, View } from 'react-native';
import { plain } from '../look';
import { AdditionalNavigation } from './AdditionalNavigation';
import { Bar, getBorderWidth } from './Bar';
import { MenuItems } from './MenuItems';
import { ProfileImage } from './ProfileImage';
import { Title } from './Title';
import type { FormProps } from './topNavProps';
import { centerStyles, variants } from './variants';

const { barHeight, paddingLeft } = variants.desktop;

/** Title, menu, buttons and the user's picture in one row. */
export function DesktopBar(props: FormProps) {
  const { menu, title = {}, borderColor = plain.line } = props;
  // With "right" the menu takes the free space on its left, and the separator and end group follow
  // it. Otherwise the end group takes that space itself. A centred menu keeps 25% free at each
  // side, just beyond the title's limit of 24%.
  const { alignment } = menu.menuItems;
  // The border is added so that it takes no room from the row: 92 becomes 93 with a border of 1.
  // Title still gets the plain 92, so a border does not alter the logo's size.
  const height = barHeight + getBorderWidth(props);
  return (
    <Bar options={props} height={height} paddingLeft={paddingLeft}>
      <View style={styles.title}>
        <Title variant="desktop" titleOptions={title} menuHeight={barHeight} />
      </View>
      <View
        style={
          alignment === 'center'
            ? [centerStyles, styles.centered]
            : [styles.menu, alignment === 'right' && styles.atEnd]
        }
      >
        <MenuItems {...menu} />
      </View>
      {alignment === 'right' && (
        <View
          role="separator"
          style={[styles.separator, { height: height - 40, backgroundColor: borderColor }]}
        />
      )}
      <View style={[styles.end, alignment !== 'right' && styles.atEnd]}>
        <AdditionalNavigation {...props.additionalNavigation} variant="desktop" />
        <ProfileImage {...props.profileImage} />
      </View>
    </Bar>
  );
}

const styles = StyleSheet.create({
  title: { maxWidth: '24%', paddingRight: 26 },
  menu: { flexDirection: 'row', flexShrink: 1 },
  centered: { marginHorizontal: '25%' },
  atEnd: { marginLeft: 'auto' },
  separator: { width: 2, marginHorizontal: 16 },
  end: { flexDirection: 'row', alignItems: 'center', gap: 16 },
});

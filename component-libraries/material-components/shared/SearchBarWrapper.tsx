/*
 * Puts a search field above the children and hands the typed text to the caller, which does the
 * filtering and answers through notFound and new children. The query is not kept here, and the
 * input is uncontrolled; the only state is whether the field has the focus, which picks the border
 * colour. With the search bar off, the children come back as they are, with neither field nor
 * message.
 */
import { useState, type ReactNode } from 'react';
import {
  Platform,
  StyleSheet,
  Text,
  TextInput,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import type { Switch } from '../../props';
import { MaterialIcon } from '../../shared/MaterialIcon';

/** How a list's search bar looks, as its screen sets it. */
export interface SearchBar {
  enabled?: Switch;
  placeholderText?: string;
  placeholderTextColor?: string;
  inputTextColor?: string;
  backgroundColor?: string;
  hasBorder?: Switch;
  borderColor?: string;
  borderSize?: number;
  rounding?: number;
  hasIcon?: Switch;
  icon?: string;
  iconColor?: string;
  notFoundText?: string;
}

interface SearchBarWrapperProps {
  searchBar?: SearchBar;
  /**
   * Receives the whole text of the field on each change, so clearing the field passes an empty
   * string.
   */
  onFilterElement: (query: string) => void;
  /**
   * Adds the message above the children but does not hide them; it has no effect while the search
   * bar is off.
   */
  notFound: boolean;
  extraStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A list with a field above it that searches the list's items. */
export function SearchBarWrapper(props: SearchBarWrapperProps) {
  const { searchBar = {}, onFilterElement, notFound, extraStyle, children } = props;
  const [focused, setFocused] = useState(false);
  // Has to stay below useState: hooks must run in the same order on each render, also when the
  // search bar is switched on or off later.
  if (!searchBar.enabled) return children;

  const { placeholderText = 'Search...', inputTextColor = '#424242' } = searchBar;
  const { borderColor = '#bdbdbd', borderSize = 1, iconColor = '#757575' } = searchBar;
  // Without hasBorder there is still a border of 1, transparent until the field gets the focus.
  // Focusing therefore changes only the colour, and the content does not shift by a point. With
  // hasBorder and a borderSize of 3, the width is 3 in both states.
  const field: ViewStyle = {
    backgroundColor: searchBar.backgroundColor ?? '#f5f5f5',
    borderRadius: searchBar.rounding ?? 8,
    borderWidth: searchBar.hasBorder ? borderSize : 1,
    borderColor: focused ? inputTextColor : searchBar.hasBorder ? borderColor : 'transparent',
  };
  return (
    <View>
      <View style={[styles.field, field, extraStyle]}>
        {searchBar.hasIcon && (
          <MaterialIcon name={searchBar.icon ?? 'search'} size={20} color={iconColor} />
        )}
        <TextInput
          role="searchbox"
          aria-label={placeholderText}
          placeholder={placeholderText}
          placeholderTextColor={searchBar.placeholderTextColor ?? '#757575'}
          onChangeText={onFilterElement}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          returnKeyType="search"
          style={[styles.input, noOutline, { color: inputTextColor }]}
        />
      </View>
      {notFound && <Text style={styles.notFound}>{searchBar.notFoundText ?? 'No Results'}</Text>}
      {children}
    </View>
  );
}

// The field around the input shows the focus.
const noOutline = Platform.OS === 'web' && ({ outlineStyle: 'none' } as object);

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
  },
  input: { flex: 1, height: 44, fontSize: 16 },
  notFound: { paddingVertical: 24, textAlign: 'center', fontSize: 14, color: '#6b6b6b' },
});

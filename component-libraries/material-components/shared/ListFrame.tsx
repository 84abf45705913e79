import { useState, type ReactNode } from 'react';
import { Text } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { ListItem, Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { EmptyListWrapper, type EmptyListProps } from './EmptyListWrapper';
import { filterItems } from '../../shared/filterItems';
import { SearchBarWrapper, type SearchBar } from './SearchBarWrapper';

/** What may stand around the items of a list. */
export interface ListSettings {
  searchBar?: SearchBar;
  listHeader?: { enabled?: Switch; header?: string; styles?: { header?: TextAttributes } };
  listEmptyState?: EmptyListProps;
}

interface ListFrameProps<T extends ListItem> extends ListSettings {
  items: T[];
  /** The text of an item that the search looks at. */
  getText: (item: T) => string | undefined;
  /** How far the items stand from the edges of the list. */
  margin: number;
  /** Draws the items that the search leaves. */
  children: (items: T[]) => ReactNode;
}

const headerStyle = { fontSize: 24, fontWeight: '600', color: '#fff' };

/** A list's header and search bar, or what it shows when it is empty. */
export function ListFrame<T extends ListItem>(props: ListFrameProps<T>) {
  const { items, searchBar, listHeader, listEmptyState, getText, margin, children } = props;
  const [currentQuery, setCurrentQuery] = useState('');
  // The record is there also where the screen states nothing in it.
  const hasEmptyState = Object.keys(listEmptyState ?? {}).length > 0;
  if (hasEmptyState && !items.length) return <EmptyListWrapper {...listEmptyState} />;
  const found = filterItems(items, currentQuery, getText);
  const inLine = { marginHorizontal: margin, marginVertical: 8 };
  return (
    <SearchBarWrapper
      searchBar={searchBar}
      onFilterElement={setCurrentQuery}
      notFound={!found.length}
      extraStyle={inLine}
    >
      {listHeader?.enabled && listHeader.header && (
        <Text
          role="heading"
          numberOfLines={1}
          style={[inLine, getTextStyle(headerStyle, listHeader.styles?.header)]}
        >
          {listHeader.header}
        </Text>
      )}
      {children(found)}
    </SearchBarWrapper>
  );
}

/*
 * Draws one tile of the grid: a touch area with the picture, an optional gradient and the title,
 * and over its corner a button or a toggle. The button is a sibling of the touch area, so that its
 * tap does not open the tile as well. Where title and button share an edge, the title is told to
 * leave room. The grid also uses getImageHeight and TILE_GAP to work out its rows, so a change to
 * the measures here has to hold there too.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Action, ImageValue, ListItem, Switch } from '../../props';
import { Picture } from '../../shared/Picture';
import { Touchable } from '../../shared/Touchable';
import { Gradient } from '../shared/Gradient';
import { IconButton } from '../buttons/IconButton';
import { IconToggle, type IconToggleProps } from '../buttons/IconToggle';
import { getTileLabel, TileTitle, type TileTitleProps } from './TileTitle';

/** One record of an image list. */
export interface ImageListItem extends ListItem {
  image?: ImageValue;
  onPress?: Action | null;
  title?: TileTitleProps;
  iconButton?: IconToggleProps & {
    enabled?: Switch;
    icon?: string | null;
    color?: string;
    iconType?: string;
    position?: string;
    onPress?: Action | null;
  };
}

/** How all tiles of a list look. */
export interface TileLook {
  shape?: string;
  rounding?: number;
  shadow?: Switch;
}

interface CellProps {
  item: ImageListItem;
  width: number;
  look?: TileLook;
  font?: string;
}

/** The free space around the picture of a tile. */
export const TILE_GAP = 2;
/** Of two lines. What stands in for a missing picture keeps clear of them. */
const TITLE_HEIGHT = 54;

/**
 * At a width of 195 a portrait is 292.5 high, a landscape 130, and any other or missing shape a
 * square of 195. ImageList reckons its row height with the same function, which keeps rows and
 * tiles in step.
 */
export function getImageHeight(shape: string | undefined, width: number): number {
  if (shape === 'portrait') return width * 1.5;
  return shape === 'landscape' ? Math.round((width * 2) / 3) : width;
}

/** A picture with its title, and a button in its corner. Drawn again only for a changed item. */
export const Cell = memo(function Cell(props: CellProps) {
  const { item, width, look = {}, font } = props;
  const { image, onPress, title, iconButton } = item;
  const { shape, rounding = 0, shadow } = look;
  const height = getImageHeight(shape, width);
  // Empty when the title has neither text nor subtitle. Then no TileTitle is drawn, and the touch
  // area is called "Picture".
  const label = getTileLabel(title);
  // Needs both the switch and an icon name. That goes for a toggle too: without icon it is not
  // drawn, even if it has an activeIcon.
  const button = iconButton?.enabled && iconButton.icon ? iconButton : undefined;
  // Any position but "bottom" puts the button at the top, whereas a title stands at the bottom
  // unless it asks for "top". The two share an edge when these flags differ: bottom button and
  // bottom title give true and false, top and top give false and true.
  const buttonAtBottom = button?.position === 'bottom';
  const titleAtTop = title?.textPosition === 'top';
  // Only a title at the bottom makes the picture keep TITLE_HEIGHT free as padding.
  const coversFoot = title?.enabled && !titleAtTop;
  return (
    <View style={{ width, padding: TILE_GAP }}>
      <Touchable
        action={onPress}
        label={label || 'Picture'}
        ripple={{ color: 'rgba(255, 255, 255, 0.35)' }}
        style={[{ borderRadius: rounding }, shadow && styles.shadow]}
      >
        <Picture
          image={image}
          icon="image"
          width={width}
          height={height}
          style={{ height, borderRadius: rounding, paddingBottom: coversFoot ? TITLE_HEIGHT : 0 }}
        />
        {title?.enabled && title.backgroundEffect === 'gradient' && (
          <Gradient
            darkEdge={titleAtTop ? 'top' : 'bottom'}
            style={[StyleSheet.absoluteFill, { borderRadius: rounding }]}
          />
        )}
        {title?.enabled && Boolean(label) && (
          <TileTitle
            {...title}
            font={font}
            rounding={rounding}
            besideButton={Boolean(button) && buttonAtBottom !== titleAtTop}
          />
        )}
      </Touchable>
      {button && (
        <View
          style={[styles.corner, buttonAtBottom ? styles.bottom : styles.top]}
          pointerEvents="box-none"
        >
          {button.iconType === 'toggle' ? (
            <IconToggle {...button} subject={label} onPicture />
          ) : (
            <IconButton
              name={button.icon}
              color={button.color}
              action={button.onPress}
              label={button.accessibilityLabel}
              subject={label}
              onPicture
              showsLoading
            />
          )}
        </View>
      )}
    </View>
  );
});

/**
 * The corner is 48 wide and high, the same numbers that TileTitle uses for its height and right
 * padding beside a button. Change them together, or the texts run under the button.
 */
const styles = StyleSheet.create({
  shadow: { boxShadow: '1px 1px 3px rgba(0, 0, 0, 0.15)' },
  corner: {
    position: 'absolute',
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
  top: { top: 3, right: 3 },
  bottom: { bottom: 2, right: 2 },
});

import { StyleSheet, Text, View } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { ImageValue, Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { Picture } from '../../shared/Picture';
import { breakTitle } from './breakTitle';
import { Gradient } from '../shared/Gradient';

/** The switch of each place for an icon, and the props that hold its name and its colour. */
const places = {
  tl: ['tlIcon', 'tlIconColor'],
  tl2: ['tlIcon2', 'tlIconColor2'],
  tr: ['trIcon', 'trIconColor'],
  bl: ['blIcon', 'blIconColor'],
  bl2: ['blIcon2', 'blIconColor2'],
  br: ['brIcon', 'brIconColor'],
} as const;

type Place = keyof typeof places;

/** Texts and corner icons over a picture, as their screen sets them. */
export interface ImageOverlay
  extends Partial<Record<Place, Switch>>, Partial<Record<(typeof places)[Place][number], string>> {
  enabled?: Switch;
  textSwitch?: Switch;
  /** 1 sets the texts at the top, any other number at the bottom. */
  textPos?: number;
  title?: string;
  subtitle?: string;
  styles?: { title?: TextAttributes; subtitle?: TextAttributes };
}

interface ImageItemProps {
  image?: ImageValue;
  width: number;
  height: number;
  rounding: number;
  shadow?: Switch;
  overlay?: ImageOverlay;
}

const ICON_SIZE = 20;
/** About the letters that fit in a line beside an icon. */
const getTitleLimit = (width: number) => Math.floor((width - 36) / 8);

/** One picture of a row, with what its screen sets over it. */
export function ImageItem(props: ImageItemProps) {
  const { image, width, height, rounding, shadow, overlay } = props;
  const box = { width, height, borderRadius: rounding };
  return (
    <View style={[box, shadow && styles.shadow]}>
      <Picture image={image} icon="image" width={width} height={height} style={box} />
      {overlay?.enabled && (
        <Overlay {...overlay} rounding={rounding} titleLimit={getTitleLimit(width)} />
      )}
    </View>
  );
}

interface OverlayProps extends ImageOverlay {
  rounding: number;
  titleLimit: number;
}

function Overlay({ titleLimit, rounding, ...overlay }: OverlayProps) {
  const { textSwitch, textPos, styles: textStyles } = overlay;
  const textRow = textSwitch ? (textPos === 1 ? 'top' : 'bottom') : undefined;
  const [start, rest] = breakTitle(overlay.title ?? '', titleLimit);
  const titleStyle = getTextStyle({ ...white, fontSize: 14, fontWeight: '600' }, textStyles?.title);
  const texts = (
    <View style={styles.texts}>
      {Boolean(start) && <Text style={titleStyle}>{start}</Text>}
      {Boolean(rest) && (
        <Text style={titleStyle} numberOfLines={1}>
          {rest}
        </Text>
      )}
      {Boolean(overlay.subtitle) && (
        <Text
          style={getTextStyle({ ...white, fontSize: 12 }, textStyles?.subtitle)}
          numberOfLines={1}
        >
          {overlay.subtitle}
        </Text>
      )}
    </View>
  );
  // An icon that is switched off keeps its room.
  const icon = (place: Place) => {
    const [name, color = '#fff'] = places[place].map((prop) => overlay[prop]);
    return <MaterialIcon name={overlay[place] ? name : null} size={ICON_SIZE} color={color} />;
  };
  const content = (
    <>
      <View style={styles.row}>
        {textRow === 'top' ? texts : icon(textSwitch ? 'tl' : 'tl2')}
        {icon('tr')}
      </View>
      <View style={styles.row}>
        {textRow === 'bottom' ? texts : icon(textSwitch ? 'bl' : 'bl2')}
        {icon('br')}
      </View>
    </>
  );
  return textRow ? (
    <Gradient
      darkEdge={textRow}
      style={[StyleSheet.absoluteFill, styles.overlay, { borderRadius: rounding }]}
    >
      {content}
    </Gradient>
  ) : (
    <View style={[StyleSheet.absoluteFill, styles.overlay, { borderRadius: rounding }]}>
      {content}
    </View>
  );
}

const white: TextAttributes = { color: '#fff' };

const styles = StyleSheet.create({
  shadow: { boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)' },
  overlay: { justifyContent: 'space-between', padding: 8 },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  texts: { flex: 1 },
});

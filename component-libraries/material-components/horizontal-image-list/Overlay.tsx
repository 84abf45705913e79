import { StyleSheet, Text, View } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { Action, Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { IconButton } from '../buttons/IconButton';
import { Gradient } from '../shared/Gradient';
import { breakTitle } from './breakTitle';

/** The switch of each place for an icon, and the props that hold its name, its colour and its tap. */
const places = {
  tl: ['tlIcon', 'tlIconColor', 'tlAction'],
  tl2: ['tlIcon2', 'tlIconColor2', 'tlAction2'],
  tr: ['trIcon', 'trIconColor', 'trAction'],
  bl: ['blIcon', 'blIconColor', 'blAction'],
  bl2: ['blIcon2', 'blIconColor2', 'blAction2'],
  br: ['brIcon', 'brIconColor', 'brAction'],
} as const;

type Place = keyof typeof places;
type PlaceProps<Index extends 0 | 1 | 2, T> = Partial<Record<(typeof places)[Place][Index], T>>;

/** Texts and corner icons over a picture, as their screen sets them. */
export interface ImageOverlay
  extends Partial<Record<Place, Switch>>, PlaceProps<0 | 1, string>, PlaceProps<2, Action | null> {
  enabled?: Switch;
  textSwitch?: Switch;
  /** 1 sets the texts at the top, any other number at the bottom. */
  textPos?: number;
  title?: string;
  subtitle?: string;
  /** "row" sets the subtitle beside the title, anything else below it. */
  subtitlePosition?: string;
  /** 1 tints the whole picture; any other number darkens it towards the texts. */
  backgroundEffect?: number;
  /** The colour of the tint. */
  backgroundColor?: string;
  styles?: { title?: TextAttributes; subtitle?: TextAttributes };
}

interface OverlayProps extends ImageOverlay {
  box: { width: number; height: number; borderRadius: number };
  /** What the icons act on. */
  subject?: string;
}

const ICON_SIZE = 20;
/** About the letters that fit in a line beside an icon. */
const getTitleLimit = (width: number) => Math.floor((width - 36) / 8);

/** Lies over a picture; only its icons take taps. */
export function Overlay({ box, subject, ...overlay }: OverlayProps) {
  const { textSwitch, textPos, backgroundColor = 'rgba(0, 0, 0, 0.4)' } = overlay;
  const textRow = textSwitch ? (textPos === 1 ? 'top' : 'bottom') : undefined;
  const texts = <Texts {...overlay} titleLimit={getTitleLimit(box.width)} />;
  const icon = (place: Place) => {
    const [name, color, action] = places[place];
    // An icon that is switched off keeps its room.
    const on: ImageOverlay = overlay[place] ? overlay : {};
    return (
      <View pointerEvents="box-none">
        <IconButton
          name={on[name]}
          size={ICON_SIZE}
          color={on[color] ?? '#fff'}
          action={on[action]}
          subject={subject}
          showsLoading
        />
      </View>
    );
  };
  const ground = [styles.ground, box];
  return (
    <View style={[styles.overlay, box]} pointerEvents="box-none">
      {overlay.backgroundEffect === 1 ? (
        <View style={[ground, { backgroundColor }]} />
      ) : (
        textRow && <Gradient darkEdge={textRow} style={ground} />
      )}
      <View style={styles.row} pointerEvents="box-none">
        {textRow === 'top' ? texts : icon(textSwitch ? 'tl' : 'tl2')}
        {icon('tr')}
      </View>
      <View style={[styles.row, styles.bottom]} pointerEvents="box-none">
        {textRow === 'bottom' ? texts : icon(textSwitch ? 'bl' : 'bl2')}
        {icon('br')}
      </View>
    </View>
  );
}

function Texts(props: ImageOverlay & { titleLimit: number }) {
  const { title = '', titleLimit, subtitle, subtitlePosition, styles: given } = props;
  const [start, rest] = breakTitle(title, titleLimit);
  const titleStyle = getTextStyle({ ...white, fontSize: 14, fontWeight: '600' }, given?.title);
  return (
    <View style={[styles.texts, subtitlePosition === 'row' && styles.beside]} pointerEvents="none">
      <View style={styles.shrinks}>
        {Boolean(start) && <Text style={titleStyle}>{start}</Text>}
        {Boolean(rest) && (
          <Text style={titleStyle} numberOfLines={1}>
            {rest}
          </Text>
        )}
      </View>
      {Boolean(subtitle) && (
        <Text
          style={[getTextStyle({ ...white, fontSize: 12 }, given?.subtitle), styles.shrinks]}
          numberOfLines={1}
        >
          {subtitle}
        </Text>
      )}
    </View>
  );
}

const white: TextAttributes = { color: '#fff' };

const styles = StyleSheet.create({
  overlay: { position: 'absolute', top: 0, left: 0, justifyContent: 'space-between', padding: 8 },
  ground: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'flex-start' },
  bottom: { alignItems: 'flex-end' },
  texts: { flex: 1 },
  beside: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  shrinks: { flexShrink: 1 },
});

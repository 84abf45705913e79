import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { ScreenObject } from '../../types';
import { arrange, getTopRoom, type Arrangement } from './arrange';

interface ArrangedProps {
  objects: ScreenObject[];
  /** The box that holds the objects, as designed; they count from its top left corner. */
  box: { width: number; height: number };
  draw(object: ScreenObject, place: ViewStyle): ReactNode;
}

/** Draws objects where their boxes say, in a box that grows and shrinks with them. */
export function Arranged({ objects, box, draw }: ArrangedProps) {
  if (!objects.length) return null;
  const end = Math.max(...objects.map(({ attributes }) => attributes.y + attributes.height));
  const arrangement = getArrangement(objects, box.width);
  const paddingTop = getTopRoom(arrangement);
  const paddingBottom = Math.max(0, box.height - end);
  const parts = drawPart(arrangement, draw);
  return paddingTop || paddingBottom ? (
    <View style={{ paddingTop, paddingBottom }} pointerEvents="box-none">
      {parts}
    </View>
  ) : (
    parts
  );
}

function drawPart(part: Arrangement, draw: ArrangedProps['draw']): ReactNode {
  if (part.type === 'object') return draw(part.object, part.place);
  if (part.type === 'rows') {
    return part.parts.map((row, index) => <Fragment key={index}>{drawPart(row, draw)}</Fragment>);
  }
  return (
    <View style={styles.line} pointerEvents="box-none">
      {part.parts.map((inner, index) => {
        const style =
          part.type === 'columns' ? part.styles[index] : index ? styles.over : styles.layer;
        if (!style) return drawPart(inner, draw);
        const paddingTop = getTopRoom(inner);
        return (
          <View
            key={index}
            pointerEvents="box-none"
            style={paddingTop ? [style, { paddingTop }] : style}
          >
            {drawPart(inner, draw)}
          </View>
        );
      })}
    </View>
  );
}

// A list of objects never changes, so it is arranged once.
const arrangements = new WeakMap<ScreenObject[], Arrangement>();

function getArrangement(objects: ScreenObject[], width: number): Arrangement {
  const known = arrangements.get(objects) ?? arrange(objects, { x: 0, y: 0, width });
  arrangements.set(objects, known);
  return known;
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start' },
  layer: { width: '100%', flexShrink: 0 },
  // Drawn over the layer before it, and still part of the line's height.
  over: { width: '100%', flexShrink: 0, marginLeft: '-100%' },
});

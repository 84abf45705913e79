import { StyleSheet, View } from 'react-native';
import { useEvaluation, useRuntime, useScreen } from '../../context';
import { normalizeColor } from '../../data/branding';
import { keyboardBehaviors } from '../../platformConstants';
import type { AppDefinition, ScreenDefinition, ScreenObject } from '../../types';
import { AboveKeyboard } from '../AboveKeyboard';
import { ObjectRenderer, MultipleObjectRenderer } from '../renderer/ObjectRenderer';
import { getEdgeColor, getFixedObjects } from './fixedObjects';
import { getTopSpace, type Insets } from './getInsets';

interface BarProps {
  screen: ScreenDefinition;
  insets: Insets;
}

/** In a browser a button takes the focus, and the keyboard would close with each message sent. */
const keepsFocus = {
  onMouseDown(event: MouseEvent) {
    if (!(event.target as Element).closest('input, textarea, select')) event.preventDefault();
  },
};

const getBackground = (color = 'transparent', { branding }: AppDefinition) => ({
  backgroundColor: normalizeColor(color, branding),
});

const drawStretched = (objects: ScreenObject[], width: number) =>
  objects.map((object) => (
    <ObjectRenderer
      key={object.id}
      object={object}
      place={{
        position: 'absolute',
        ...object.layout,
        left: object.attributes.x,
        right: width - object.attributes.x - object.attributes.width,
      }}
    />
  ));

/** What stays at the top edge. It is read before the body, and lies over it. */
export function Header({ screen, insets }: BarProps) {
  const app = useRuntime().getApp();
  const { under, top, edges } = getFixedObjects(screen, useScreen().deviceType);
  const { width } = screen;
  const color = useEvaluation(edges.top, getEdgeColor);
  return (
    <View style={[styles.layer, styles.first]} pointerEvents="box-none">
      {drawStretched(under, width)}
      <View
        style={[styles.top, getTopSpace(insets), getBackground(color, app)]}
        pointerEvents="box-none"
      >
        <MultipleObjectRenderer objects={top} box={{ width, height: 0 }} />
      </View>
    </View>
  );
}

/** What stays at the bottom edge, and what lies over everything. It is read after the body. */
export function Footer({ screen, insets }: BarProps) {
  const app = useRuntime().getApp();
  const { bottom, over, footerHeight, edges } = getFixedObjects(screen, useScreen().deviceType);
  const { width } = screen;
  const color = useEvaluation(edges.bottom, getEdgeColor);
  return (
    <View style={styles.layer} pointerEvents="box-none">
      <AboveKeyboard
        enabled={screen.keyboardBehavior === keyboardBehaviors.AVOID}
        style={styles.bottom}
        pointerEvents="box-none"
      >
        <View
          style={[{ paddingBottom: insets.bottom }, getBackground(color, app)]}
          {...keepsFocus}
          pointerEvents="box-none"
        >
          <MultipleObjectRenderer objects={bottom} box={{ width, height: footerHeight }} />
        </View>
      </AboveKeyboard>
      {drawStretched(over, width)}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, zIndex: 1 },
  // Android reads first what begins higher, and of two boxes that begin alike the larger one.
  first: {
    top: -StyleSheet.hairlineWidth,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: 'transparent',
  },
  top: { position: 'absolute', top: 0, left: 0, right: 0 },
  bottom: { position: 'absolute', bottom: 0, left: 0, right: 0 },
});

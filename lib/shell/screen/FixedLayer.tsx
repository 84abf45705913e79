/*
 * Draws the objects that stay in place while the body scrolls. They come in four groups from
 * getFixedObjects, and the order in the tree is the order of depth: under, the top bar, the bottom
 * bar, over. The bars take their background from a colour evaluated for their edge and add the
 * insets as padding, so the colour reaches behind the system's own bars. The bottom bar rises with
 * the keyboard if the screen asks for it.
 */
import { StyleSheet, View } from 'react-native';
import { useEvaluation, useRuntime, useScreen } from '../../context';
import { normalizeColor } from '../../data/branding';
import { keyboardBehaviors } from '../../platformConstants';
import type { ScreenDefinition, ScreenObject } from '../../types';
import { AboveKeyboard } from '../AboveKeyboard';
import { ObjectRenderer, MultipleObjectRenderer } from '../renderer/ObjectRenderer';
import { getEdgeColor, getFixedObjects } from './fixedObjects';
import { getTopSpace, type Insets } from './getInsets';

interface FixedLayerProps {
  screen: ScreenDefinition;
  insets: Insets;
}

/** In a browser a button takes the focus, and the keyboard would close with each message sent. */
const keepsFocus = {
  onMouseDown(event: MouseEvent) {
    // Fields are left out, because preventing the default of a mouse press would keep them from
    // getting the focus.
    if (!(event.target as Element).closest('input, textarea, select')) event.preventDefault();
  },
};

/** The layer over the body; touches pass wherever none of its objects is. */
export function FixedLayer({ screen, insets }: FixedLayerProps) {
  const { branding } = useRuntime().getApp();
  const fixed = getFixedObjects(screen, useScreen().deviceType);
  const { top, bottom, under, over, footerHeight } = fixed;
  const { width } = screen;
  // An edge without a colour stays transparent, so the body shows through the bar.
  const getBackground = (color = 'transparent') => ({
    backgroundColor: normalizeColor(color, branding),
  });
  const topColor = useEvaluation(fixed.edges.top, getEdgeColor);
  const bottomColor = useEvaluation(fixed.edges.bottom, getEdgeColor);
  // Pins both sides instead of setting a width, so the object grows with a frame wider than the
  // screen was designed for. With a width of 375, an object at x 16 that is 343 wide gets left 16
  // and right 375 - 16 - 343 = 16. Both come after the object's layout and override its sides.
  const stretched = (objects: ScreenObject[]) =>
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
  // Each wrapper needs box-none as well: a plain view would catch the touches meant for the body
  // behind its empty parts.
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
      {stretched(under)}
      <View
        style={[styles.top, getTopSpace(insets), getBackground(topColor)]}
        pointerEvents="box-none"
      >
        <MultipleObjectRenderer objects={top} box={{ width, height: 0 }} />
      </View>
      <AboveKeyboard
        enabled={screen.keyboardBehavior === keyboardBehaviors.AVOID}
        style={styles.bottom}
        pointerEvents="box-none"
      >
        <View
          style={[{ paddingBottom: insets.bottom }, getBackground(bottomColor)]}
          {...keepsFocus}
          pointerEvents="box-none"
        >
          <MultipleObjectRenderer objects={bottom} box={{ width, height: footerHeight }} />
        </View>
      </AboveKeyboard>
      {stretched(over)}
    </View>
  );
}

const styles = StyleSheet.create({
  top: { position: 'absolute', top: 0, left: 0, right: 0 },
  bottom: { position: 'absolute', bottom: 0, left: 0, right: 0 },
});

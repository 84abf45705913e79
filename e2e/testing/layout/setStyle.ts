/*
 * Translates a React Native style into calls on a Yoga node. A table from style names to setters
 * is filled once, when the module loads: the gaps by hand, the rest by three loops that derive
 * method names, edges and enum values from the style names. setStyle then looks up each entry of a
 * style in it, and layOut calls that for every node before the layout is calculated.
 */
import type { ViewStyle } from 'react-native';
import * as yoga from 'yoga-layout/load';
import { Edge, Gutter, type Node } from 'yoga-layout/load';

type Setter = (node: Node, value: never) => void;

/** How the engine is told of a style. What is not in here changes no layout. */
const setters: Record<string, Setter> = {
  gap: (node, value) => node.setGap(Gutter.All, value),
  rowGap: (node, value) => node.setGap(Gutter.Row, value),
  columnGap: (node, value) => node.setGap(Gutter.Column, value),
};

const capitalize = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

for (const style of [
  ...['width', 'height', 'minWidth', 'minHeight', 'maxWidth', 'maxHeight'],
  ...['flex', 'flexGrow', 'flexShrink', 'flexBasis', 'aspectRatio'],
]) {
  // The cast only gives the compiler one signature for all; minWidth really calls setMinWidth.
  const method = `set${capitalize(style)}` as 'setWidth';
  setters[style] = (node, value) => node[method](value);
}

for (const side of [
  '',
  'Left',
  'Top',
  'Right',
  'Bottom',
  'Start',
  'End',
  'Horizontal',
  'Vertical',
]) {
  // The empty side stands for all edges: it yields margin, padding, borderWidth and inset.
  const edge = Edge[(side || 'All') as keyof typeof Edge];
  setters[`margin${side}`] = (node, value) => node.setMargin(edge, value);
  setters[`padding${side}`] = (node, value) => node.setPadding(edge, value);
  setters[`border${side}Width`] = (node, value) => node.setBorder(edge, value);
  setters[side.toLowerCase() || 'inset'] = (node, value) => node.setPosition(edge, value);
}

for (const [style, choices] of Object.entries({
  alignContent: yoga.Align,
  alignItems: yoga.Align,
  alignSelf: yoga.Align,
  justifyContent: yoga.Justify,
  flexDirection: yoga.FlexDirection,
  flexWrap: yoga.Wrap,
  display: yoga.Display,
  overflow: yoga.Overflow,
  position: yoga.PositionType,
})) {
  // On a node, setPosition moves an edge, so the style called position needs setPositionType.
  const method = `set${capitalize(style === 'position' ? 'positionType' : style)}` as 'setDisplay';
  setters[style] = (node, value: string) => {
    // Turns 'space-between' into SpaceBetween, the key in the enum.
    const choice = value.split('-').map(capitalize).join('') as keyof typeof choices;
    node[method](choices[choice] as never);
  };
}

/** Gives a node what a style says about its place and its size. */
export function setStyle(node: Node, style: ViewStyle): void {
  for (const [name, value] of Object.entries(style)) {
    // Zero is passed on; only undefined and null count as not set.
    if (value !== undefined && value !== null) setters[name]?.(node, value as never);
  }
}

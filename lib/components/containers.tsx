import { StyleSheet, View } from 'react-native';
import type { ContainerObject } from '../types';
import { ActionWrapper } from './ActionWrapper';
import type { ObjectProps } from './ObjectProps';

/** Holds its children in its box; a tap anywhere on it runs its actions. */
export function Group({ object, children }: ObjectProps<ContainerObject>) {
  return <ActionWrapper object={object}>{children}</ActionWrapper>;
}

/** Draws its children beside or below each other, in their order. */
function Stack({ object, renderObject }: ObjectProps<ContainerObject>) {
  return (
    <View style={object.type === 'row' ? styles.row : styles.column}>
      {object.children?.map((child) => renderObject(child))}
    </View>
  );
}

export const Row = Stack;
export const Column = Stack;

/** Takes the room that its neighbours leave. */
export const Spacer = () => <View style={styles.spacer} />;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexGrow: 1 },
  column: { flexGrow: 1 },
  spacer: { flex: 1 },
});

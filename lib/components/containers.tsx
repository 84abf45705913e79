import { StyleSheet, View } from 'react-native';
import type { ContainerObject } from '../types';
import { ActionWrapper } from './ActionWrapper';
import type { ObjectProps } from './ObjectProps';

/** Holds its children in its box; a tap anywhere on it runs its actions. */
export function Group({ object, children }: ObjectProps<ContainerObject>) {
  return <ActionWrapper object={object}>{children}</ActionWrapper>;
}

/** Holds its children beside each other, in their order. */
export function Row({ object, children }: ObjectProps<ContainerObject>) {
  return (
    <ActionWrapper object={object}>
      <View style={styles.row} pointerEvents="box-none">
        {children}
      </View>
    </ActionWrapper>
  );
}

/** Draws nothing: its place takes the room that its neighbours leave. */
export const Spacer = () => null;

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexGrow: 1 } });

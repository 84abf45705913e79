import { Component, useEffect, type ReactNode } from 'react';
import { Platform, Pressable, StyleSheet, Text, View } from 'react-native';
import { reportFailure } from '../../data/services/tracing';
import type { LibraryObject } from '../../types';

interface ErrorBoundaryProps {
  /** The name under which the screen's author knows the component. */
  name: string;
  children: ReactNode;
}

/** Keeps the failure of a component to its own box; a tap draws it afresh. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError = () => ({ failed: true });

  componentDidCatch(error: unknown) {
    console.error('LibraryComponent Error:', error);
    reportFailure(error);
  }

  render() {
    const { name, children } = this.props;
    if (!this.state.failed) return children;
    return (
      <Pressable
        accessibilityRole="button"
        style={styles.box}
        onPress={() => this.setState({ failed: false })}
      >
        <Text style={styles.text}>Error rendering: {name}</Text>
        <Text style={[styles.text, styles.hint]}>
          {Platform.OS === 'web' ? 'Click' : 'Tap'} to reset
        </Text>
      </Pressable>
    );
  }
}

/** Stands where a component would be that the app does not describe. */
export function MissingComponent({ attributes }: Pick<LibraryObject, 'attributes'>) {
  const { libraryName, componentName } = attributes;
  useEffect(
    () =>
      console.error(
        `Manifest not found for component ${componentName} from library ${libraryName}`,
      ),
    [componentName, libraryName],
  );
  return (
    <View style={styles.box} pointerEvents="none">
      <Text style={styles.text}>
        Missing component: {libraryName}.{componentName}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: 5, backgroundColor: '#fcc', borderWidth: 1, borderColor: '#d00' },
  text: { color: '#d00' },
  hint: { fontWeight: 'bold' },
});

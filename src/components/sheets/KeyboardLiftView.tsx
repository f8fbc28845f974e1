import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';

/** Fills its parent, and keeps its content above the on-screen keyboard. */
export const KeyboardLiftView = ({ children }: { children: () => ReactNode }) => (
  <KeyboardAvoidingView behavior="padding" style={styles.whole}>
    {children()}
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ whole: { flex: 1 } });

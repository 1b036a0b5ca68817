// Shared by the stages: a button for each action, and a log of the results.
import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';

interface Props {
  /** The title of each button, and the function that it calls. */
  actions: Record<string, () => unknown>;
  style?: StyleProp<ViewStyle>;
}

export const Buttons = ({ actions, style }: Props) =>
  Object.entries(actions).map(([name, onPress]) => (
    <Pressable key={name} style={[styles.button, style]} onPress={onPress}>
      <Text>{name}</Text>
    </Pressable>
  ));

export function useLog() {
  const [log, setLog] = useState<string[]>([]);
  const note = (text: unknown) => setLog((lines) => [...lines, String(text)]);
  return { log, note };
}

const styles = StyleSheet.create({
  button: { padding: 12, borderRadius: 8, backgroundColor: '#fff' },
});

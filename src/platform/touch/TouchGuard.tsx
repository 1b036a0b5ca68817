import { StyleSheet, View } from 'react-native';

/** Catches all touches on its parent. Without `collapsable`, phones would leave the empty view out. */
export const TouchGuard = () => <View collapsable={false} style={StyleSheet.absoluteFill} />;

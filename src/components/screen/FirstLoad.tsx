// Stands where a page will show what it is still loading, and has it loaded. When nothing has come it says so, and offers
// to try again:
//
//   {order ? <Order order={order} /> : <FirstLoad load={this.getData} />}
//
// While it waits, the loading layer of the question shows it, or a sign of its own above the pages, where that layer
// can't be seen. What is asked for anew has another `key`.
import { useContext, useEffect, useEffectEvent, useState } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';

import { tint } from '@/app/look';
import { ScreenContext } from '@/app/useFocused';

import { Touch } from '../Touch';

interface Props {
  /** Brings what the page shows in place of this. */
  load(): Promise<unknown>;
  /** Of its words, where the ground is dark. */
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export function FirstLoad({ load, color = tint.link, style }: Props) {
  const [hasFailed, setFailed] = useState(false);
  const isOnSheet = useContext(ScreenContext) === null;
  const start = () => {
    setFailed(false);
    void load().finally(() => setFailed(true));
  };
  const startFirst = useEffectEvent(start);
  useEffect(() => startFirst(), []);

  return (
    <View style={[styles.middle, style]}>
      {hasFailed ? (
        <Touch onPress={start}>
          <Text style={[styles.failure, { color }]}>{GOD.fn.lang('system.list_reload')}</Text>
        </Touch>
      ) : (
        isOnSheet && <ActivityIndicator size="large" color={tint.hint} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  failure: { padding: 24, fontSize: 14 },
});

// Shown in place of content that has not loaded yet: starts the load, and shows a retry button after a failure.
//
//   {order ? <Order order={order} /> : <FirstLoad load={this.getData} />}
//
// During the load the request's loading layer is visible. Popups would hide that layer, so there `FirstLoad` shows a
// spinner. To load something else, change the `key`.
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
  /** After a successful load the page must replace `FirstLoad` with its content. */
  load(): Promise<unknown>;
  /** Text colour, for dark backgrounds. */
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export function FirstLoad({ load, color = tint.link, style }: Props) {
  const [hasFailed, setFailed] = useState(false);
  const isInPopup = useContext(ScreenContext) === null;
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
        isInPopup && <ActivityIndicator size="large" color={tint.hint} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  failure: { padding: 24, fontSize: 14 },
});

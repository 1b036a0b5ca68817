// The form's field for the signature. A tap or a stroke on it opens the signature pad.
import { useRef, useState } from 'react';
import { PanResponder, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';
import { dragStyle } from '@/platform/touch/dragStyle';

interface Props {
  /** Address of the picture; undefined until the user has signed. */
  picture?: string;
  onOpen(): void;
}

export function SignatureBox({ picture, onOpen }: Props) {
  const latest = useRef(onOpen);
  latest.current = onOpen;
  const [stroke] = useState(() =>
    PanResponder.create({
      // A moving finger is a stroke, not a press of the button.
      onMoveShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => latest.current(),
    }),
  );
  return (
    <View style={dragStyle} {...stroke.panHandlers}>
      <Touch style={styles.box} onPress={onOpen}>
        {picture !== undefined && (
          <ImageUri
            source={{ uri: picture }}
            resizeMode="contain"
            accessibilityLabel="签名"
            style={styles.picture}
          />
        )}
        <Icon name="icon-full" size={20} color={tint.soft} style={styles.full} />
        <Text style={styles.action}>{picture === undefined ? '点此签名' : '重新签名'}</Text>
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', height: 260, borderRadius: 10, backgroundColor: tint.panel },
  picture: { width: '100%', height: '100%' },
  full: { position: 'absolute', top: space.apart, right: space.apart },
  action: {
    position: 'absolute',
    right: space.apart,
    bottom: space.apart,
    fontSize: 12,
    color: tint.link,
  },
});

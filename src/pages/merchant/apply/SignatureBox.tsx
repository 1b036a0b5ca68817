// The signature in its form. A tap or a stroke opens the page to sign on.
import { useRef, useState } from 'react';
import { PanResponder, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';
import { dragStyle } from '@/platform/touch/dragStyle';

interface Props {
  /** Address of the picture; without it nothing is signed yet. */
  picture?: string;
  onOpen(): void;
}

export function SignatureBox({ picture, onOpen }: Props) {
  const latest = useRef(onOpen);
  latest.current = onOpen;
  const [stroke] = useState(() =>
    PanResponder.create({
      // A finger that moves is taken from the button.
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

// The photo of a business licence in a frame, or a drawing if there is no photo yet.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { ImageUri } from '../media/ImageUri';
import { Touch } from '../Touch';

interface Props {
  picture: string;
  caption?: string;
  onPress?: () => void;
}

export const LicencePicture = ({ picture, caption, onPress }: Props) => (
  <View>
    <Touch accessibilityLabel="营业执照照片" style={styles.frame} onPress={onPress}>
      {picture === '' ? (
        <Icon name="icon-diy-BusinessLicense" height={100} />
      ) : (
        <ImageUri
          source={{ uri: picture }}
          thumb={400}
          resizeMode="contain"
          style={styles.picture}
        />
      )}
    </Touch>
    {caption !== undefined && <Text style={styles.caption}>{caption}</Text>}
  </View>
);

const styles = StyleSheet.create({
  frame: {
    height: 170,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: tint.panel,
  },
  picture: { width: '100%', height: '100%' },
  caption: { paddingTop: space.near, textAlign: 'center', fontSize: 12, color: tint.faint },
});

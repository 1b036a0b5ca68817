// The shop's code with its picture in the middle.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { QrCode } from '@/components/QrCode';

const [SIZE, MARK] = [200, 40];

export const ShopCode = ({ text, picture }: { text: string; picture: string }) => (
  <View style={styles.place}>
    {text !== '' && (
      <QrCode value={text} size={SIZE}>
        <View style={styles.mark}>
          {picture === '' ? (
            <Icon name="icon-diy-logo" size={34} />
          ) : (
            <ImageUri
              source={{ uri: picture }}
              thumb={100}
              resizeMode="cover"
              style={styles.face}
            />
          )}
        </View>
      </QrCode>
    )}
  </View>
);

const styles = StyleSheet.create({
  place: { width: SIZE, height: SIZE },
  mark: {
    width: MARK,
    height: MARK,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: tint.white,
  },
  face: { width: MARK - 4, height: MARK - 4 },
});

// A card with the code of the customer service, to scan or to save as a picture.
import { StyleSheet } from 'react-native';

import { ImageUri } from '@/components/media/ImageUri';
import { SavableCard } from '@/components/media/SavableCard';
import { useWindowSize } from '@/platform/layout/window';

interface Props {
  info: { link_url: string };
  close(): void;
}

export function CodeInfo({ info, close }: Props) {
  const width = useWindowSize().width - AROUND;
  return (
    <SavableCard close={close} style={styles.card}>
      <ImageUri
        source={{ uri: info.link_url }}
        resizeMode="cover"
        style={{ ...styles.picture, width }}
      />
    </SavableCard>
  );
}

/** Width of the margins and paddings around the picture. */
const AROUND = 120;

const styles = StyleSheet.create({
  card: { paddingTop: 45, paddingHorizontal: 45, paddingBottom: 15, borderRadius: 5 },
  picture: { aspectRatio: 614 / 823, backgroundColor: '#f6f6f6' },
});

// A name after a tag with its platform, in one line of text.
import { StyleSheet, Text } from 'react-native';

import { tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';

interface Props {
  /** "" shows the name alone. */
  platform: string;
  name: string;
}

export const SourcedName = ({ platform, name }: Props) => (
  <>
    {platform !== '' && (
      <>
        <Text style={styles.tag}>{`\u00a0${platform}\u00a0`}</Text>{' '}
      </>
    )}
    <Text>{name}</Text>
  </>
);

const styles = StyleSheet.create({
  tag: { borderRadius: 3, fontSize: 11, color: tint.white, backgroundColor: goodsTint.red },
});

// A message in the conversation with the customer service.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import type { Told } from '@/utils/shape';

export const serviceMessage = {
  /** a: the user's; b: the staff's; c: a notice. */
  type: '',
  time: '',
  /** The text, or the address of a picture. */
  content: '',
  quetion_type: '',
  ico: '',
} as const;

export type ServiceMessage = Told<typeof serviceMessage>;

export const conversationPage = { resultData: [serviceMessage] } as const;

export const isPicture = ({ quetion_type }: ServiceMessage) => quetion_type === 'img';

interface Props {
  message: ServiceMessage;
  onPicture(message: ServiceMessage): void;
}

export function Message({ message, onPicture }: Props) {
  const { type, time, content, ico } = message;
  if (!['a', 'b', 'c'].includes(type)) return null;
  const isOwn = type === 'a';
  return (
    <View style={styles.message}>
      {time !== '' && <Text style={styles.time}>{time}</Text>}
      {type === 'c' ? (
        <Text style={styles.notice}>{content}</Text>
      ) : (
        <View style={[styles.line, isOwn && styles.ownLine]}>
          <ImageUri
            source={{ uri: ico }}
            style={styles.avatar}
            radius={17.5}
            defaultSource={<Icon name="icon-diy-logo" size={20} />}
          />
          {isPicture(message) ? (
            <ImageUri
              accessibilityLabel="图片"
              source={{ uri: content }}
              style={styles.picture}
              radius={8}
              onPress={() => onPicture(message)}
            />
          ) : (
            <View style={[styles.bubble, isOwn && styles.ownBubble]}>
              <Text selectable style={styles.text}>
                {content}
              </Text>
            </View>
          )}
        </View>
      )}
    </View>
  );
}

const AVATAR = 35;

const styles = StyleSheet.create({
  message: { gap: 10, paddingHorizontal: space.apart, paddingVertical: space.near },
  time: { textAlign: 'center', fontSize: 11, color: tint.faint },
  notice: {
    alignSelf: 'center',
    overflow: 'hidden',
    paddingHorizontal: 10,
    paddingVertical: space.tight,
    borderRadius: 4,
    fontSize: 12,
    color: tint.white,
    backgroundColor: 'rgba(0,0,0,.3)',
  },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: space.near },
  ownLine: { flexDirection: 'row-reverse' },
  avatar: { width: AVATAR, height: AVATAR, backgroundColor: tint.white },
  picture: { width: 120, height: 120, backgroundColor: '#e3e5e8' },
  bubble: {
    maxWidth: '80%',
    paddingHorizontal: space.apart,
    paddingVertical: 7,
    borderRadius: 8,
    backgroundColor: tint.white,
  },
  ownBubble: { backgroundColor: '#95ec69' },
  text: { fontSize: 15, lineHeight: 22, color: tint.ink },
});

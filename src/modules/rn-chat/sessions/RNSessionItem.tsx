import { type GestureResponderEvent, StyleSheet } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';

import type { SessionRecord } from './session';
import { SessionRow } from './SessionRow';

interface Props {
  item: SessionRecord;
  onPress(): void;
  onLongPress(event: GestureResponderEvent): void;
}

const MUTED = 2;

/** A conversation with a friend or a group. */
export const RNSessionItem = ({ item, ...press }: Props) => (
  <SessionRow
    name={item.s_nickname}
    picture={
      // No placeholder while a picture loads: it would slow down the scrolling of a long list.
      <ImageUri
        source={{ uri: GOD.fn.thumb(item.s_face, 100) }}
        style={styles.face}
        radius={5}
        loading={item.s_face === ''}
      />
    }
    unread={item.s_new}
    time={item.time}
    words={item.msg_update}
    mark={item.status === MUTED && <Icon name="icon-mute3" size={14} color="#b2b2b2" />}
    {...press}
  />
);

const styles = StyleSheet.create({ face: { width: 50, height: 50, backgroundColor: tint.blank } });

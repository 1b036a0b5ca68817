// Beside a message of one's own: that it is on its way, or that it has failed and can be sent again.
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { SendStatus } from '../voice/sendStatus';

interface Props {
  loadStatus?: number;
  /** Sends again. */
  onReset?: () => void;
  /** False where something else tells that the message is on its way. */
  hasSpinner?: boolean;
}

/** A message that is sent at once never shows that it was on its way. */
const DELAY = 300;

export function SendMark({ loadStatus = SendStatus.SUCCESS, onReset, hasSpinner = true }: Props) {
  const [isReady, setReady] = useState(!hasSpinner);
  useEffect(() => {
    const timer = setTimeout(() => setReady(true), DELAY);
    return () => clearTimeout(timer);
  }, []);
  const isSending = loadStatus === SendStatus.PROCESS && hasSpinner;
  if (!isReady || (!isSending && loadStatus !== SendStatus.FAIL)) return null;
  return (
    <Touch
      style={styles.mark}
      accessibilityRole={isSending ? undefined : 'button'}
      accessibilityLabel={isSending ? '发送中' : '重新发送'}
      onPress={onReset}
      hitSlop={8}
    >
      {isSending ? (
        <ActivityIndicator size="small" color="rgba(0,0,0,.25)" />
      ) : (
        <Icon name="icon-chat-diy-warning" size={14} />
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({ mark: { padding: 5 } });

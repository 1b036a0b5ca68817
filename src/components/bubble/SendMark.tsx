// The mark beside a message of the user: a spinner while it is being sent, a retry button after a failure.
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { SendStatus } from '../voice/sendStatus';

interface Props {
  loadStatus?: number;
  /** Sends the message again. */
  onReset?: () => void;
  /** False if the message shows its own progress. */
  hasSpinner?: boolean;
}

/** In ms: a message that is sent faster shows no spinner. */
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

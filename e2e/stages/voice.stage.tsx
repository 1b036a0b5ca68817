import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { MemorizedAudio } from '@/components/voice/MsgVoice';
import { SendStatus } from '@/components/voice/sendStatus';
import { VoiceButton } from '@/components/voice/VoiceButton';

interface Sent {
  file: string;
  duration: number;
}

export default function Voice() {
  const [sent, setSent] = useState<Sent[]>([]);
  const [resets, setResets] = useState(0);
  const longest = Number(new URLSearchParams(location.search).get('max')) || undefined;
  return (
    <View style={styles.room}>
      <View style={styles.messages}>
        <View style={styles.others}>
          <MemorizedAudio
            msgId="1"
            body={{ duration: 12.9, localPath: '/cache/voice/1.wav', remotePath: '/voice.wav' }}
          />
        </View>
        <MemorizedAudio
          msgId="2"
          isSelf
          body={{ duration: 3 }}
          loadStatus={SendStatus.FAIL}
          onReset={() => setResets((count) => count + 1)}
        />
        {sent.map((body) => (
          <MemorizedAudio key={body.file} msgId={body.file} isSelf body={body} />
        ))}
      </View>
      <Text testID="log">
        {`重发 ${resets}，已发 ${sent.map(({ duration }) => duration).join(' ')}`}
      </Text>
      <View style={styles.composer}>
        <VoiceButton
          max={longest}
          style={styles.bar}
          onSend={(file, duration) => setSent((list) => [...list, { file, duration }])}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, backgroundColor: '#ededed' },
  messages: { flex: 1, padding: 20, gap: 16, alignItems: 'flex-end' },
  others: { alignSelf: 'flex-start' },
  composer: { padding: 8, backgroundColor: '#f7f7f7' },
  bar: { borderRadius: 6 },
});

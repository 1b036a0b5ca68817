// A text message. Web addresses, e-mail addresses and phone numbers in it are links.
import { memo, useMemo } from 'react';
import { StyleSheet, Text } from 'react-native';

import { bubbleColors } from '@/components/bubble/bubbleColors';

import { Bubble } from './Bubble';
import type { BubbleProps } from './bubbleProps';
import { findLinks } from './links';
import { openLink } from './linkSheets';

export default function MsgText({ item, loadStatus, onReset, onOpenMenu }: BubbleProps<'txt'>) {
  return (
    <Bubble
      isSelf={item.isSelf}
      loadStatus={loadStatus}
      onReset={onReset}
      onOpenMenu={onOpenMenu}
      style={styles.box}
    >
      <LinkedText text={item.body.content} />
    </Bubble>
  );
}

const LinkedText = memo(function LinkedText({ text }: { text: string }) {
  const parts = useMemo(() => findLinks(text), [text]);
  return (
    <Text style={styles.text}>
      {parts.map(({ text: words, kind }, index) =>
        kind ? (
          <Text
            key={index}
            accessibilityRole="link"
            style={styles.link}
            onPress={() => openLink(kind, words)}
          >
            {words}
          </Text>
        ) : (
          words
        ),
      )}
    </Text>
  );
});

const styles = StyleSheet.create({
  box: { justifyContent: 'center', paddingHorizontal: 12, paddingVertical: 10 },
  text: { fontSize: 16, lineHeight: 24, color: bubbleColors.ink },
  link: { color: '#586b95' },
});

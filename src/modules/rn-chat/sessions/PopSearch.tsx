// Asks for one search word, and offers those of earlier searches.
import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Input } from '@/components/form/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { Confirm } from '@/components/popup/Confirm';
import { Popup } from '@/components/popup/Popup';
import { keepFocus } from '@/platform/keyboard/keepFocus';

import { openSearchHistory } from './searchHistory';

interface Options {
  /** Names the history. */
  tag?: string;
  /** Stands in the field at first. */
  value?: string;
}

export class PopSearch extends Popup {
  static open(callback: (word: string) => void, { tag = '', value = '' }: Options = {}) {
    return PopSearch.present({
      kind: 'pull',
      side: 'right',
      style: styles.pane,
      content: (
        <PopSearchView
          tag={tag}
          value={value}
          onClose={() => PopSearch.close()}
          callback={(word) => {
            PopSearch.close(false);
            callback(word);
          }}
        />
      ),
    });
  }

  static override close(animated = true) {
    PopSearch.overlayView?.close(animated);
    PopSearch.isOpen = false;
  }
}

interface Props extends Required<Options> {
  onClose(): void;
  callback(word: string): void;
}

const LONGEST = 20;

export function PopSearchView({ tag, value, onClose, callback }: Props) {
  const [history] = useState(() => openSearchHistory(tag));
  const [words, setWords] = useState<readonly string[]>([]);
  /** What the field begins with has been searched for already. */
  const typed = useRef('');
  useEffect(() => void history.read().then(setWords), [history]);

  const search = () => {
    const word = typed.current;
    if (!word) return;
    void history.add(word);
    callback(word);
  };
  const searchAgain = (word: string) => {
    void history.raise(word);
    callback(word);
  };
  const clear = () =>
    Confirm.open('确认删除全部搜索历史？', () => {
      void history.clear();
      setWords([]);
    });

  return (
    <View style={styles.page}>
      <HeaderBar
        theme={tint.white}
        barFlex={[1, 10, 0]}
        leftBar={{ name: 'icon-left', size: 16 }}
        leftOnPress={onClose}
        centerBarStyle={styles.center}
        centerBar={
          <View style={styles.field}>
            <Input
              autoFocus
              placeholder="搜索"
              defaultValue={value}
              maxLength={LONGEST}
              input={{ style: styles.text }}
              onChangeText={(text) => (typed.current = String(text))}
              onCleanValue={() => (typed.current = '')}
              addonSuffix={
                <Pressable
                  accessibilityRole="button"
                  accessibilityLabel="开始搜索"
                  {...keepFocus}
                  style={({ pressed }) => [styles.search, pressed && styles.pressed]}
                  onPress={search}
                >
                  <Icon name="icon-df-search" size={20} color={tint.soft} />
                </Pressable>
              }
            />
          </View>
        }
      />
      {words.length > 0 && (
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.history}>
          <View style={styles.line}>
            <Text style={styles.title}>历史搜索</Text>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel="清空历史搜索"
              hitSlop={space.apart}
              onPress={clear}
            >
              <Icon name="icon-df-destroy" size={18} color={tint.faint} />
            </Pressable>
          </View>
          <View style={styles.words}>
            {words.map((word) => (
              <Pressable
                key={word}
                accessibilityRole="button"
                style={({ pressed }) => [styles.word, pressed && styles.pressed]}
                onPress={() => searchAgain(word)}
              >
                <Text numberOfLines={1} style={styles.wordText}>
                  {word}
                </Text>
              </Pressable>
            ))}
          </View>
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  pane: { width: '100%' },
  page: { flex: 1, backgroundColor: tint.white },
  center: { paddingRight: space.edge },
  field: {
    width: '100%',
    height: 35,
    justifyContent: 'center',
    paddingLeft: space.apart,
    borderRadius: 17.5,
    backgroundColor: tint.panel,
  },
  text: { minHeight: 35, fontSize: 14 },
  search: { height: 35, justifyContent: 'center', paddingHorizontal: space.apart },
  pressed: { opacity: 0.5 },
  history: { gap: space.apart, padding: space.edge },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 15, fontWeight: '700', color: tint.ink },
  words: { flexDirection: 'row', flexWrap: 'wrap', gap: space.apart },
  word: {
    maxWidth: '100%',
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: space.edge,
    borderRadius: 15,
    backgroundColor: tint.panel,
  },
  wordText: { fontSize: 13, color: tint.soft },
});

// A page with a search field and the words of earlier searches.
import { type ReactElement, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { Confirm } from '../popup/Confirm';
import { Popup } from '../popup/Popup';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';
import { SearchHeader } from './SearchHeader';
import { openSearchHistory } from './searchHistory';

export interface SearchPaneEvents {
  onClose(): void;
  onSearch(word: string): void;
}

/** A popup with a `SearchPane`. It closes without animation when the user has chosen a word. */
export abstract class SearchPopup extends Popup {
  protected static presentPane(
    callback: (word: string) => void,
    renderPane: (events: SearchPaneEvents) => ReactElement,
  ) {
    const onClose = () => this.close();
    const onSearch = (word: string) => {
      this.close(false);
      callback(word);
    };
    return this.present({
      kind: 'pull',
      side: 'right',
      style: styles.pane,
      content: renderPane({ onClose, onSearch }),
    });
  }

  static override close(animated = true) {
    this.overlayView?.close(animated);
    this.isOpen = false;
  }
}

export interface SearchPaneLook {
  /** The colours of the header, its arrow and its field. */
  header: string;
  arrow: string;
  field: string;
  /** The icon that clears the history. */
  bin: string;
}

interface Props extends SearchPaneEvents {
  /** The tag of the search history. */
  tag?: string;
  /** The initial text of the field. */
  value?: string;
  look?: SearchPaneLook;
  /** True: the search key of the keyboard also searches, and the user can search for the unchanged initial text. */
  hasSearchKey?: boolean;
}

const MAX_LENGTH = 20;
const PLAIN: SearchPaneLook = {
  header: tint.white,
  arrow: WidgetPalette.HeaderBar.leftIconColor,
  field: tint.panel,
  bin: 'icon-df-destroy',
};

export function SearchPane(props: Props) {
  const { tag, value = '', look = PLAIN, hasSearchKey = false, onClose, onSearch } = props;
  const [history] = useState(() => openSearchHistory(tag));
  const [words, setWords] = useState<readonly string[]>([]);
  const isTyped = useRef(hasSearchKey);
  useEffect(() => void history.read().then(setWords), [history]);

  const search = (word: string) => {
    if (!word || !isTyped.current) return;
    void history.add(word);
    onSearch(word);
  };
  const searchAgain = (word: string) => {
    void history.raise(word);
    onSearch(word);
  };
  const clear = () =>
    Confirm.open('确认删除全部搜索历史？', () => {
      void history.clear();
      setWords([]);
    });

  return (
    <View style={styles.page}>
      <SearchHeader
        bar={{
          theme: look.header,
          border: look === PLAIN,
          leftBar: { name: 'icon-left', size: 16, color: look.arrow },
        }}
        autoFocus
        defaultValue={value}
        maxLength={MAX_LENGTH}
        style={{ backgroundColor: look.field }}
        hasSearchKey={hasSearchKey}
        submitLabel="开始搜索"
        onChangeText={() => (isTyped.current = true)}
        onSubmit={search}
        onBack={onClose}
      />
      {words.length > 0 && (
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.history}>
          <View style={styles.line}>
            <Text style={styles.title}>历史搜索</Text>
            <Touch accessibilityLabel="清空历史搜索" hitSlop={space.apart} onPress={clear}>
              <Icon name={look.bin} size={18} color={tint.faint} />
            </Touch>
          </View>
          <View style={styles.words}>
            {words.map((word) => (
              <Touch key={word} style={styles.word} onPress={() => searchAgain(word)}>
                <Text numberOfLines={1} style={styles.wordText}>
                  {word}
                </Text>
              </Touch>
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

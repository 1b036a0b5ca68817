// The full-screen list in which a calling code is picked.
import { useRef, useState } from 'react';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { InputProps } from '@/components/form/Input';
import { LetterGuide } from '@/components/form/LetterGuide';
import { SearchHeader } from '@/components/form/SearchHeader';
import { Popup } from '@/components/popup/Popup';
import { NothingFound } from '@/components/RefreshList';
import { MiddleCutText } from '@/platform/drawing/MiddleCutText';
import { dismissOnDrag } from '@/platform/keyboard/dismissOnDrag';
import { rangeAZ } from '@/utils/list';

import { countries, type CountryEntry, positionOf, searchCountries } from './countries';

interface Options {
  /** Hint of the search field. */
  title?: string;
  /** Narrows the list from the start. */
  value?: string;
  inputProps?: InputProps;
}

type Callback = (phonecode: string, country: CountryEntry, position: number) => void;

const ROW = 45;
const SEARCH_PAUSE = 100;
const LETTERS = rangeAZ();

export class Region extends Popup {
  static open(callback: Callback, options: Options = {}) {
    return Region.present({
      kind: 'view',
      style: styles.page,
      content: <RegionView {...options} callback={callback} />,
      onCloseRequest: () => Region.close(),
    });
  }
}

function RegionView({
  title = GOD.fn.lang('system.country_choose'),
  value = '',
  inputProps,
  callback,
}: Options & { callback: Callback }) {
  const [shown, setShown] = useState(countries);
  const list = useRef<FlatList<CountryEntry>>(null);
  const choose = (country: CountryEntry, position: number) => {
    Region.close();
    callback(country.phonecode, country, position);
  };
  const jump = (letter: string) => {
    if (shown.length)
      list.current?.scrollToIndex({ index: positionOf(letter, shown), animated: false });
  };
  return (
    <>
      <SearchHeader
        placeholder={title}
        value={value}
        wait={SEARCH_PAUSE}
        inputProps={inputProps}
        onSearch={(query) => setShown(searchCountries(query))}
        onBack={() => Region.close()}
      />
      <View style={styles.grow}>
        <FlatList
          ref={list}
          data={shown}
          keyExtractor={({ nicename }) => nicename}
          getItemLayout={(_, index) => ({ length: ROW, offset: ROW * index, index })}
          {...dismissOnDrag}
          keyboardShouldPersistTaps="always"
          ListEmptyComponent={NothingFound}
          renderItem={({ item, index }) => (
            <Pressable
              onPress={() => choose(item, index)}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <MiddleCutText style={styles.name}>
                {`${item.nicename} / ${item.name_zh}`}
              </MiddleCutText>
              <Text style={styles.code}>+{item.phonecode}</Text>
            </Pressable>
          )}
        />
        <LetterGuide letters={LETTERS} onPress={jump} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: '#f9f9f9' },
  grow: { flex: 1 },
  row: {
    height: ROW,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.edge,
    paddingRight: 28,
    backgroundColor: tint.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  pressed: { backgroundColor: '#F9F8FD' },
  name: { flex: 1, fontSize: 14, color: tint.ink },
  code: { width: 50, textAlign: 'right', fontSize: 14, color: tint.soft },
});

// A full-screen list in which the user chooses a calling code.
import { useMemo, useRef, useState } from 'react';
import { type FlatList, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { InputProps } from '@/components/fields/Input';
import { LetterGuide } from '@/components/pickers/LetterGuide';
import { PICK_ROW, PickList } from '@/components/pickers/PickList';
import { SearchHeader } from '@/components/search/SearchHeader';
import { Popup } from '@/components/popup/Popup';
import { Touch } from '@/components/Touch';
import { MiddleCutText } from '@/platform/drawing/MiddleCutText';
import { rangeAZ } from '@/utils/list';

import { type CountryEntry, positionOf, searchCountries } from './countries';

interface Options {
  /** Placeholder of the search field. */
  title?: string;
  /** The text that is searched for at first. */
  value?: string;
  inputProps?: InputProps;
}

type Callback = (phonecode: string, country: CountryEntry, position: number) => void;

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
  const [query, setQuery] = useState(value);
  const shown = useMemo(() => searchCountries(query), [query]);
  const list = useRef<FlatList<CountryEntry>>(null);
  const choose = (country: CountryEntry, position: number) => {
    Region.close();
    callback(country.phonecode, country, position);
  };
  const jump = (letter: string) => {
    if (shown.length)
      list.current?.scrollToIndex?.({ index: positionOf(letter, shown), animated: false });
  };
  return (
    <>
      <SearchHeader
        placeholder={title}
        defaultValue={value}
        wait={SEARCH_PAUSE}
        {...inputProps}
        onSearch={setQuery}
        onBack={() => Region.close()}
      />
      <View style={styles.grow}>
        <PickList
          ref={list}
          searched={query}
          data={shown}
          keyExtractor={({ nicename }) => nicename}
          renderItem={({ item, index }) => (
            <Touch isRow onPress={() => choose(item, index)} style={styles.row}>
              <MiddleCutText style={styles.name}>
                {`${item.nicename} / ${item.name_zh}`}
              </MiddleCutText>
              <Text style={styles.code}>+{item.phonecode}</Text>
            </Touch>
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
    height: PICK_ROW,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.edge,
    paddingRight: 28,
    backgroundColor: tint.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  name: { flex: 1, fontSize: 14, color: tint.ink },
  code: { width: 50, textAlign: 'right', fontSize: 14, color: tint.soft },
});

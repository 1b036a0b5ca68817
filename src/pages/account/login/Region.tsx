// The full-screen list in which a calling code is picked.
import { useRef, useState } from 'react';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';

import { Input, type InputProps } from '@/components/form/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { Popup } from '@/components/popup/Popup';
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
      <HeaderBar
        barFlex={[1, 10, 0]}
        leftOnPress={() => Region.close()}
        centerBar={
          <View style={styles.search}>
            <Icon name="icon-df-search" size={16} color="#a3a8b0" />
            <Input
              style={styles.grow}
              underline={false}
              placeholder={title}
              defaultValue={value}
              debounce={{
                wait: SEARCH_PAUSE,
                callback: (query) => setShown(searchCountries(query)),
              }}
              {...inputProps}
            />
          </View>
        }
      />
      <View style={styles.grow}>
        <FlatList
          ref={list}
          data={shown}
          keyExtractor={({ nicename }) => nicename}
          getItemLayout={(_, index) => ({ length: ROW, offset: ROW * index, index })}
          keyboardShouldPersistTaps="always"
          renderItem={({ item, index }) => (
            <Pressable
              onPress={() => choose(item, index)}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <Text numberOfLines={1} ellipsizeMode="middle" style={styles.name}>
                {item.nicename} / {item.name_zh}
              </Text>
              <Text style={styles.code}>+{item.phonecode}</Text>
            </Pressable>
          )}
        />
        <View style={styles.letters}>
          {rangeAZ().map((letter) => (
            <Pressable key={letter} style={styles.letter} onPress={() => jump(letter)}>
              <Text style={styles.letterText}>{letter}</Text>
            </Pressable>
          ))}
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: '#f9f9f9' },
  grow: { flex: 1 },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '96%',
    height: 34,
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 17,
    backgroundColor: '#fff',
  },
  row: {
    height: ROW,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    paddingRight: 28,
    backgroundColor: '#fff',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: '#ececec',
  },
  pressed: { backgroundColor: '#F9F8FD' },
  name: { flex: 1, fontSize: 14, color: '#1f2329' },
  code: { width: 50, textAlign: 'right', fontSize: 14, color: '#5f6670' },
  letters: {
    position: 'absolute',
    right: 0,
    top: 0,
    bottom: 0,
    width: 20,
    justifyContent: 'center',
  },
  letter: { alignItems: 'center', paddingVertical: 3 },
  letterText: { fontSize: 11, color: '#07a955' },
});

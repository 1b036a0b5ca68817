// The search field above a list of people.
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';
import { Input } from '@/components/fields/Input';
import { Icon } from '@/components/icon';

interface Props {
  height?: number;
  /** Gets the text once the typing has paused. */
  onSearch(word: string): void;
}

const PAUSE = 500;

export const SearchField = ({ height = 45, onSearch }: Props) => (
  <View style={styles.box}>
    <Input
      placeholder="搜索"
      underline={false}
      addonPrefix={<Icon name="icon-df-search" size={20} color="#b2b2b2" />}
      input={{ height, style: styles.field }}
      debounce={{ callback: onSearch, wait: PAUSE }}
    />
  </View>
);

const styles = StyleSheet.create({
  box: { paddingHorizontal: space.apart, backgroundColor: '#f7f7f7' },
  field: { paddingHorizontal: space.near, fontSize: 15 },
});

// A round search field for a header.
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';

import { Icon } from '../icon';
import { WidgetPalette } from '../WidgetPalette';
import { Input, type InputProps } from '../fields/Input';

interface Props extends InputProps {
  placeholder: string;
  onSearch(text: string): void;
  /** Ms without typing before `onSearch` is told. */
  wait?: number;
}

const colors = WidgetPalette.SelectList;

export const SearchBox = ({ onSearch, wait = 500, ...input }: Props) => (
  <View style={styles.box}>
    <Icon name="icon-df-search" size={20} color={colors.inputIcon} />
    <Input
      placeholderTextColor={colors.placeholderTextColor}
      style={styles.field}
      input={{ style: styles.text }}
      {...input}
      debounce={{ callback: onSearch, wait }}
    />
  </View>
);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    height: 35,
    paddingLeft: 10,
    borderRadius: 17.5,
    backgroundColor: colors.searchGroup,
  },
  field: { flex: 1, width: 'auto' },
  text: { minHeight: 35, paddingLeft: space.near, fontSize: 14, color: colors.inputStyle },
});

// The header of a full-screen list: a way back and a search field.
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';

import { HeaderBar } from '../header/HeaderBar';
import { Icon } from '../icon';
import { WidgetPalette } from '../WidgetPalette';
import { Input, type InputProps } from './Input';

interface Props {
  placeholder: string;
  /** The search text at first. */
  value?: string;
  /** Ms without typing before `onSearch` is told. */
  wait: number;
  inputProps?: InputProps;
  onSearch(text: string): void;
  onBack(): void;
}

const colors = WidgetPalette.SelectList;

export const SearchHeader = ({ value, wait, inputProps, onSearch, ...props }: Props) => (
  <HeaderBar
    barFlex={[1, 10, 0]}
    theme={colors.headerBg}
    centerBarStyle={styles.center}
    leftOnPress={props.onBack}
    centerBar={
      <View style={styles.box}>
        <Icon name="icon-df-search" size={20} color={colors.inputIcon} />
        <Input
          placeholder={props.placeholder}
          placeholderTextColor={colors.placeholderTextColor}
          defaultValue={value}
          style={styles.field}
          input={{ style: styles.text }}
          {...inputProps}
          debounce={{ callback: onSearch, wait }}
        />
      </View>
    }
  />
);

const styles = StyleSheet.create({
  center: { paddingRight: space.edge },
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

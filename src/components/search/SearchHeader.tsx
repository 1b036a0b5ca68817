// The header of a full-screen list: a way back and a search field.
import { StyleSheet } from 'react-native';

import { space } from '@/app/look';

import { HeaderBar } from '../header/HeaderBar';
import { WidgetPalette } from '../WidgetPalette';
import type { InputProps } from '../fields/Input';
import { SearchBox } from './SearchBox';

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

export const SearchHeader = ({ value, inputProps, onBack, ...search }: Props) => (
  <HeaderBar
    barFlex={[1, 10, 0]}
    theme={WidgetPalette.SelectList.headerBg}
    centerBarStyle={styles.center}
    leftOnPress={onBack}
    centerBar={<SearchBox defaultValue={value} {...inputProps} {...search} />}
  />
);

const styles = StyleSheet.create({ center: { paddingRight: space.edge } });

// The header of a full-screen list or page, with a back arrow and a search field.
import { StyleSheet } from 'react-native';

import { space } from '@/app/look';

import { HeaderBar, type HeaderBarProps } from '../header/HeaderBar';
import { WidgetPalette } from '../WidgetPalette';
import { SearchField, type SearchFieldProps } from './SearchField';

interface Props extends SearchFieldProps {
  /** Further props of the header bar. */
  bar?: HeaderBarProps;
  onBack(): void;
}

export const SearchHeader = ({ bar, onBack, ...field }: Props) => (
  <HeaderBar
    barFlex={[1, 10, 0]}
    theme={WidgetPalette.SelectList.headerBg}
    centerBarStyle={styles.center}
    leftOnPress={onBack}
    centerBar={<SearchField {...field} />}
    {...bar}
  />
);

const styles = StyleSheet.create({ center: { paddingRight: space.edge } });

// The red header of pages that list goods, with a search field instead of a title.
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';

import { tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { HeaderBar, type HeaderBarProps } from '@/components/header/HeaderBar';

type Props = HeaderBarProps & { children: ReactElement };

export const GoodsSearchHeader = ({ children, ...header }: Props) => (
  <HeaderBar
    theme={goodsTint.red}
    border={false}
    barFlex={header.rightBar ? [1, 8, 1] : [1, 9, 0]}
    leftBar={{ name: 'icon-left', size: 16, color: tint.white }}
    centerBar={children}
    centerBarStyle={!header.rightBar && styles.last}
    {...header}
  />
);

const styles = StyleSheet.create({ last: { paddingRight: 15 } });

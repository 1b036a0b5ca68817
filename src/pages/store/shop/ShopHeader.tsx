// The transparent header of a shop's page, with a button for the shop's details.
import type { Ref } from 'react';

import { tint } from '@/app/look';
import type { WayBack } from '@/app/screen';
import { HeaderBar, type HeaderBarHandle } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';

interface Props {
  ref?: Ref<HeaderBarHandle>;
  navigation: WayBack;
  title?: string;
  onMore(): void;
}

export const ShopHeader = ({ title, onMore, ...header }: Props) => (
  <HeaderBar
    {...header}
    theme="transparent"
    border={false}
    leftBar={{ name: 'icon-left', size: 16, color: tint.white }}
    centerTitle={title}
    centerTitleStyle={{ color: tint.white }}
    rightLabel="店铺详情"
    rightBar={<Icon name="icon-diy-more" size={24} />}
    rightOnPress={onMore}
  />
);

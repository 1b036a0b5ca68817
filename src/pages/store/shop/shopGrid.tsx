// The grid of a shop's goods. While they load, it shows as many placeholders as there were goods at the last visit.
import { goodsPage } from '@/components/goods/goods';
import { GoodsCellBlank } from '@/components/goods/GoodsCell';
import { goodsGrid } from '@/components/goods/goodsGrid';

export const shopGrid = {
  ...goodsGrid,
  action: 'shop_show',
  page: goodsPage,
  placeholder: 4,
  placeholderItem: ({ index }: { index: number }) => <GoodsCellBlank index={index} />,
  EmptyMarginTop: 40,
} as const;

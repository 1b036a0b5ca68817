import { isPrice } from '@/components/goods/goods';
import { GoodsTile } from '@/components/goods/GoodsCell';

import { SourcedName } from './SourcedName';
import type { UnionGoods } from './unionGoods';

interface Props {
  item: UnionGoods;
  index: number;
  platform: string;
}

export const UnionGoodsCell = ({ item, index, platform }: Props) => (
  <GoodsTile
    index={index}
    picture={item.goodsThumbUrl}
    name={<SourcedName platform={platform} name={item.goodsName} />}
    price={item.price}
    memberPrice={isPrice(item.marketPrice) ? item.marketPrice : ''}
    onPress={() =>
      GOD.navigationRef?.navigate('ThirdGoodsDetails', {
        number: item.goodsId,
        platform: item.goodsType,
      })
    }
  />
);

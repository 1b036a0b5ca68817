// The cards that the user pays with.
import { Component, createRef } from 'react';

import { openNamedRoute } from '@/app/routes';
import type { ScreenProps } from '@/app/screen';
import { isListed } from '@/app/server/lookUp';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import { read } from '@/utils/shape';

import { BankCardTile } from './cards/BankCardTile';
import { CardListPage, cardListLook, confirmUnbinding } from './cards/CardListPage';
import { type QuickPayCard, quickPayCardPage } from './cards/cardRecords';

/** With `select` the user chooses a card. Only routes that the server names open the page that way. */
const params = { select: false, number: '', isTi: false } as const;

const LIST = 'huifu_get_quick_bank_bind_list';
const look = cardListLook('快捷支付卡');

export default class BankBindCardList extends Component<ScreenProps> {
  private readonly opened = read(this.props.route.params, params);
  private readonly list = createRef<PagedListHandle<QuickPayCard>>();

  private readonly reload = async () => this.list.current?.reload();

  private readonly choose = ({ card_name, card_id, order_id }: QuickPayCard) => {
    if (this.opened.isTi) {
      const card = { cordName: card_name, number: card_id, bank_number: order_id };
      openNamedRoute('ChangersTickets', card);
    } else openNamedRoute('Withdraw', { cordName: card_name, number: order_id });
  };

  private readonly unbindBank = (number: string) =>
    confirmUnbinding({
      action: 'huifu_bank_unbind',
      number,
      isForPaying: true,
      isBound: () => isListed(LIST, {}, quickPayCardPage, (card) => card.order_id === number),
      reload: this.reload,
    });

  private readonly renderCard = ({ item }: { item: QuickPayCard }) => {
    const { select, number } = this.opened;
    return (
      <BankCardTile
        bank={item.card_name}
        cardNo={item.card_id}
        type={item.dc_type}
        logo={item.imgsrc}
        onUnbind={() => this.unbindBank(item.order_id)}
        choice={
          select && {
            isChosen: item.card_id === number,
            color: '#ff5912',
            onPress: () => this.choose(item),
          }
        }
      />
    );
  };

  override render() {
    const { navigation } = this.props;
    return (
      <CardListPage
        title="快捷支付银行卡"
        navigation={navigation}
        button="快捷支付绑卡"
        onAdd={() => navigation.navigate('BankPayerList')}
      >
        <PagedList
          {...look}
          ref={this.list}
          reloadsOnReturn
          action={LIST}
          page={quickPayCardPage}
          identify={({ order_id }) => order_id}
          renderItem={this.renderCard}
        />
      </CardListPage>
    );
  }
}

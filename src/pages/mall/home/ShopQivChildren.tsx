// The home of the mall. Two screens show it, each with its own header.
import { Component, createRef, type ReactElement } from 'react';

import type { ScreenProps } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import type { Answer } from '@/app/server/Http';
import { goodsCard, goodsPage } from '@/components/goods/goods';
import { GoodsCell } from '@/components/goods/GoodsCell';
import { Storefront } from '@/components/goods/Storefront';
import { overlay } from '@/platform/overlay/layers';
import { read, type Told } from '@/utils/shape';

import { CodeInfo } from './CodeInfo';
import { HomeHeader } from './HomeHeader';
import { mallHome } from './mallHome';

export interface MallHomeProps extends ScreenProps {
  /** Renders another header. */
  topBar?(parts: { that: ShopQivChildren }): ReactElement;
}

type State = Omit<Told<typeof mallHome>, 'real_is_ok'>;

const DOTS = ['#f1f1f1', '#ecbdbe'] as const;

export class ShopQivChildren extends Component<MallHomeProps, State> {
  private readonly opened = read(this.props.route.params, {
    from: '',
    share_id: '',
    word: '',
    index: 0,
  });

  override state: State = { bannerArray: [], industryArray: [], server_img: '' };

  private readonly storefront = createRef<Storefront<typeof goodsCard>>();

  /** The card keeps the picture that it has shown first. */
  private card = { link_url: '' };

  override componentDidMount() {
    const { from, share_id } = this.opened;
    if (from !== 'share' || !share_id) return;
    this.props.navigation.navigate('CommodityDetails', { number: share_id });
  }

  private readonly takeAnswer = (answer: Answer) => {
    const { real_is_ok, ...shown } = readRecord(answer, mallHome);
    GOD.userinfo.real_is_ok = real_is_ok;
    this.setState(shown);
  };

  readonly onSearch = () => this.storefront.current?.onSearch();

  readonly openCard = () => {
    if (!GOD.fn.isLogin()) return;
    if (!this.card.link_url) this.card = { link_url: this.state.server_img };
    overlay.show({
      kind: 'popup',
      backdropOpacity: 0.3,
      animated: false,
      content: (close) => <CodeInfo info={this.card} close={close} />,
    });
  };

  override render() {
    const { navigation, topBar } = this.props;
    const { bannerArray, industryArray } = this.state;
    const { index, word } = this.opened;
    return (
      <Storefront
        ref={this.storefront}
        header={
          topBar?.({ that: this }) ?? (
            <HomeHeader
              navigation={navigation}
              onService={this.openCard}
              onSearch={this.onSearch}
            />
          )
        }
        banners={bannerArray.map(({ banner_img }) => banner_img)}
        dotColors={DOTS}
        // The index is the server's number of the tab.
        tabs={industryArray.map(({ name }, place) => ({ id: String(place), name }))}
        opened={{ tab: String(index), word: word.trim() }}
        action="main_shop"
        fieldsOf={(asked) => ({ word: asked.word, type: asked.tab })}
        page={goodsPage}
        renderItem={({ item, index: place }) => <GoodsCell hasPoints item={item} index={place} />}
        onAnswer={this.takeAnswer}
      />
    );
  }
}

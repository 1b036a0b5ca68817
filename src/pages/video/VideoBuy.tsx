// Sells one course: for money, or for a code.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { findFault } from '@/components/form/findFault';
import { FormScroll } from '@/components/form/FormScroll';
import type { InputHandle } from '@/components/form/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import { PayBar } from '@/components/pay/PayBar';
import { PaySection } from '@/components/pay/PaySection';
import type { PayTypeItem } from '@/components/pay/payType';
import { RedeemCard } from '@/components/pay/RedeemCard';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { asItCame, read } from '@/utils/shape';

import { payForCourse, redeemCourse } from './purchase/buyCourse';
import { type CourseSale, needsCode, payRowOf, readSale } from './purchase/sale';
import { VideoCourseCard } from './VideoCourseCard';

interface State {
  isFailed: boolean;
  sale: CourseSale | null;
  payRow: PayTypeItem | undefined;
}

const NOTHING: State = { isFailed: false, sale: null, payRow: undefined };

const openedWith = ({ route }: ScreenProps) => read(route.params, { number: '', buyIndex: 0 });

export default class VideoBuy extends Component<ScreenProps, State> implements ScreenHooks {
  static get SAFE_VIEW() {
    return GOD.Theme.end;
  }

  override state = NOTHING;

  private readonly codeField = createRef<InputHandle>();
  private codeValue = '';

  private get opened() {
    return openedWith(this.props);
  }

  override componentDidMount() {
    void this.getData();
  }

  /** The open page may be asked to sell another course. */
  override componentDidUpdate(before: ScreenProps) {
    if (openedWith(before).number === this.opened.number) return;
    this.codeValue = '';
    this.setState(NOTHING, this.getData);
  }

  onReturn = () => this.getData();

  private loads = 0;

  private readonly getData = async () => {
    const load = ++this.loads;
    const loading = !this.state.sale;
    this.setState({ isFailed: false });
    const { number } = this.opened;
    const told = await ask('video_show', { number }, asItCame, { loading });
    // What was asked since tells more, and may be about another course.
    if (load !== this.loads) return;
    if (!told) {
      this.setState({ isFailed: true });
      return;
    }
    const sale = readSale(told);
    this.setState(({ payRow }) => ({ sale, payRow: payRowOf(sale.payTypeArray, payRow) }));
  };

  private get order() {
    return { number: this.opened.number, payRow: this.state.payRow, code: this.codeValue };
  }

  private readonly onBindCode = () => {
    if (findFault([[this.codeValue !== '', '请输入兑换码', this.codeField]])) return;
    redeemCourse(this.order);
  };

  private readonly onSubmit = () => {
    const { sale } = this.state;
    if (!sale) return;
    if (needsCode(sale, this.opened.buyIndex)) this.onBindCode();
    else payForCourse(this.order, sale.price);
  };

  override render() {
    const { navigation } = this.props;
    const { sale, isFailed } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar
          navigation={navigation}
          barFlex={[3, 4, 3]}
          centerTitle="课程购买"
          rightTitle="购买记录"
          rightOnPress={() => navigation.navigate('VideoBuyRecord')}
        />
        {sale
          ? this.renderSale(sale)
          : isFailed && <FirstLoad isLoading={false} onRetry={this.getData} />}
      </View>
    );
  }

  private renderSale(sale: CourseSale) {
    const { number, price, txt1, txt2, txt3, txt4, payTypeArray } = sale;
    const isCode = needsCode(sale, this.opened.buyIndex);
    return (
      <FormScroll
        onRefresh={this.getData}
        onSubmit={this.onBindCode}
        contentContainerStyle={styles.content}
        footer={
          <PayBar
            name={txt1}
            price={`￥${price}`}
            note={txt2}
            link={txt3}
            agreement={{ title: txt3 || '课程购买服务协议', type: txt4 || 'video' }}
            isNoteLink
            button={isCode ? '使用兑换码' : '立即购买'}
            onPress={this.onSubmit}
          />
        }
      >
        <VideoCourseCard
          course={sale}
          bought="观看"
          boughtColor={GOD.Theme.theme}
          onPress={() => this.props.navigation.navigate('VideoDetail', { number, data: sale })}
        />
        <RedeemCard
          ref={this.codeField}
          getValue={(code) => {
            this.codeValue = code;
          }}
          onPress={this.onBindCode}
        >
          <Text style={styles.heading}>使用兑换码</Text>
        </RedeemCard>
        {!isCode && (
          <PaySection
            rows={payTypeArray}
            chosen={this.state.payRow}
            onChoose={(payRow) => this.setState({ payRow })}
          />
        )}
      </FormScroll>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: space.apart, padding: space.apart },
  heading: { fontSize: 15, fontWeight: '600', color: tint.ink },
});

// Sells one course: for money, or for a code.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { afterFirst } from '@/app/afterFirst';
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
import { read } from '@/utils/shape';

import { type VideoCourse, videoCourse } from './course';
import { payForCourse, redeemCourse } from './purchase/buyCourse';
import { type CourseSale, courseSale, needsCode, payRowOf } from './purchase/sale';
import { VideoCourseCard } from './VideoCourseCard';

interface State {
  isFailed: boolean;
  sale?: CourseSale;
  payRow?: PayTypeItem;
}

export default class VideoBuy extends Component<ScreenProps, State> implements ScreenHooks {
  static get SAFE_VIEW() {
    return GOD.Theme.end;
  }

  override state: State = { isFailed: false };

  private readonly opened = read(this.props.route.params, { number: '', buyIndex: 0 });
  private readonly codeField = createRef<InputHandle>();
  private codeValue = '';

  override componentDidMount() {
    void this.getData(true);
  }

  onListenerFocus = afterFirst(() => this.getData());

  private readonly getData = async (isFirst = false) => {
    const { number } = this.opened;
    const sale = await ask('video_show', { number }, courseSale, { owner: this, loading: isFirst });
    this.setState({ isFailed: !sale });
    if (!sale) return;
    this.setState(({ payRow }) => ({ sale, payRow: payRowOf(sale.payTypeArray, payRow) }));
  };

  private get order() {
    return { number: this.opened.number, payRow: this.state.payRow, code: this.codeValue };
  }

  private readonly onBindCode = () => {
    if (findFault([[this.codeValue !== '', '请输入兑换码', this.codeField]])) return;
    redeemCourse(this.order);
  };

  private readonly openCourse = (course: VideoCourse) =>
    this.props.navigation.navigate('VideoDetail', { number: course.number, data: course });

  private readonly onSubmit = () => {
    const { sale } = this.state;
    if (!sale) return;
    if (needsCode(sale, this.opened.buyIndex)) this.onBindCode();
    else payForCourse(this.order, sale.videoResultData[0]?.price ?? '');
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
        {sale ? (
          this.renderSale(sale)
        ) : (
          <FirstLoad isLoading={!isFailed} onRetry={() => this.getData(true)} />
        )}
      </View>
    );
  }

  private renderSale(sale: CourseSale) {
    const { txt1, txt2, txt3, txt4, payTypeArray } = sale;
    const course = read(sale.videoResultData[0], videoCourse);
    const isCode = needsCode(sale, this.opened.buyIndex);
    return (
      <FormScroll
        onRefresh={() => this.getData()}
        onSubmit={this.onBindCode}
        contentContainerStyle={styles.content}
        footer={
          <PayBar
            name={txt1}
            price={`￥${course.price}`}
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
          course={course}
          bought="观看"
          boughtColor={GOD.Theme.theme}
          onPress={() => this.openCourse(course)}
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

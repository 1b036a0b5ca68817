// The second step of applying for a shop: the discount that it gives.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { Slider } from '@/components/pickers/Slider';
import { Icon } from '@/components/icon';
import { read } from '@/utils/shape';

import { draft } from './apply/draft';
import { FormCard } from './form/cards';
import { FormStep } from './form/FormStep';
import { APPLICATION_STEPS, stepParams, titleOf } from './shopProfile';

interface State {
  /** In percent. */
  share: number;
}

export default class MerchantApplicationSecond extends Component<ScreenProps, State> {
  static readonly SAFE_VIEW = tint.panel;

  private get params() {
    return read(this.props.route.params, stepParams);
  }

  override state: State = { share: draft.share ?? this.params.info.discount_percentage_default };

  private readonly setShare = (share: number) => {
    draft.share = share;
    this.setState({ share });
  };

  private readonly onNext = () => {
    const { share } = this.state;
    const { applyType, info } = this.params;
    if (share <= 0) {
      GOD.fn.msg('请设置让利比例', 'warning');
      return;
    }
    this.props.navigation.navigate('MerchantApplicationThirdly', {
      applyType: applyType === 1 ? 1 : 2,
      info: {
        ...info,
        shop_money_percentage: String(share),
        shop_bouns_percentage: String(info.bouns_percentage_default),
      },
    });
  };

  override render() {
    const { applyType, info } = this.params;
    return (
      <FormStep
        navigation={this.props.navigation}
        title={titleOf(applyType)}
        steps={APPLICATION_STEPS}
        current={2}
        onNext={this.onNext}
      >
        <FormCard>
          <View style={styles.row}>
            <Text style={styles.label}>综合商品让利</Text>
            <Slider
              label="综合商品让利"
              min={info.discount_percentage_min}
              max={info.discount_percentage_max}
              step={info.step_length}
              value={this.state.share}
              onChange={this.setShare}
              style={styles.slider}
            />
            <Text style={styles.label}>%</Text>
          </View>
          <View style={styles.tips}>
            <Icon name="icon-f-about" size={15} color={tint.faint} />
            <Text style={styles.tipsText}>{info.tips}</Text>
          </View>
        </FormCard>
      </FormStep>
    );
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  label: { fontSize: 15, fontWeight: '600', color: tint.ink },
  slider: { flex: 1 },
  tips: { flexDirection: 'row', gap: space.near },
  tipsText: { flex: 1, fontSize: 12, lineHeight: 18, color: tint.faint },
});

// The last step of applying for a shop: the signature, and the payment password to send everything.
import { Component } from 'react';
import { StyleSheet, Text } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { ask, type AskOptions } from '@/app/server/ask';
import { oneAtATime } from '@/app/session/oneAtATime';
import { actionStep } from '@/components/pay/actionStep';
import { PopPay } from '@/components/pay/PopPay';
import { read } from '@/utils/shape';

import { draft, type Signature } from './apply/draft';
import { openSignaturePad } from './apply/signaturePad';
import { SignatureBox } from './apply/SignatureBox';
import { SignatureTitle } from './apply/SignatureTitle';
import { applyState, RETURNED, stateOf } from './applyState';
import { FormCard } from './form/cards';
import { FormStep } from './form/FormStep';
import { APPLICATION_STEPS, applicationFields, stepParams, titleOf } from './shopProfile';

interface State {
  signature: Signature | null;
}

const AGREEMENT = '商家服务协议';

export default class MerchantApplicationThirdly extends Component<ScreenProps, State> {
  static readonly SAFE_VIEW = tint.panel;

  override state: State = { signature: draft.signature };

  private get params() {
    return read(this.props.route.params, stepParams);
  }

  private readonly openFull = () =>
    openSignaturePad((signature) => {
      draft.sign(signature);
      this.setState({ signature });
    });

  private readonly onSubmit = oneAtATime(async () => {
    const { signature } = this.state;
    if (!signature) {
      GOD.fn.msg('请完成签名', 'warning');
      return;
    }
    if (!draft.isUncertain || (await this.isStillToSend())) this.confirm(signature);
  });

  private confirm({ path }: Signature) {
    const { navigation } = this.props;
    PopPay.open([
      actionStep({
        type: ['password', '支付密码'],
        machine: true,
        action: 'shop_set',
        fields: applicationFields(this.params.info, path),
        onDone() {
          // Going back from the result must not open the sent form again.
          navigation.navigate('MerchantApplication');
          navigation.navigate('MerchantApplicationResult');
        },
        showRecord: this.checkArrival,
        unanswered: '未收到提交结果，请以审核进度为准',
      }),
    ]);
  }

  private readonly checkArrival = async () => {
    draft.isUncertain = true;
    // `actionStep` has already reported the missing answer.
    if (await this.isStillToSend({ failure: null }))
      GOD.fn.msg('申请未送达，请重新提交', 'warning');
  };

  /**
   * Returns whether the application still has to be sent. If the server already has the application, opens the page
   * with its progress.
   */
  private async isStillToSend(options?: AskOptions) {
    const answer = await ask('shop_set_init', {}, applyState, options);
    if (!answer) return false;
    draft.isUncertain = false;
    const { state } = stateOf(answer, this.params.applyType === 1 ? 'shop' : 'store');
    if (state === 0 || state === RETURNED) return true;
    this.props.navigation.navigate('MerchantApplication');
    return false;
  }

  override render() {
    const { navigation } = this.props;
    const { signature } = this.state;
    return (
      <FormStep
        navigation={navigation}
        title={titleOf(this.params.applyType)}
        steps={APPLICATION_STEPS}
        current={3}
        button="提交申请"
        hasHeaderButton={false}
        onNext={this.onSubmit}
      >
        <FormCard>
          <SignatureTitle />
          <SignatureBox picture={signature?.picture} onOpen={this.openFull} />
        </FormCard>
        <Text style={styles.agreement}>
          提交申请代表您已阅读同意
          <Text
            accessibilityRole="link"
            style={styles.link}
            onPress={() => navigation.navigate('RuleView', { title: AGREEMENT, type: 'rule' })}
          >
            《{AGREEMENT}》
          </Text>
        </Text>
      </FormStep>
    );
  }
}

const styles = StyleSheet.create({
  agreement: { fontSize: 12, lineHeight: 18, color: tint.faint },
  link: { color: tint.link },
});

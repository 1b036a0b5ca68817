// Tops up the credit of a mobile phone.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import type { InputHandle } from '@/components/fields/Input';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { mobileDigits } from '@/utils/text';

import { AccountField } from './bills/AccountCard';
import type { BillAccount, BillOffer } from './bills/bill';
import { BillPage } from './bills/BillPage';

type State = Pick<BillOffer, 'type_ico' | 'is_auto_fee'>;

export default class PrepaidRefill extends Component<ScreenProps, State> implements ScreenHooks {
  /** The safe area has the colour of the buttons' bar. */
  static readonly SAFE_VIEW = tint.white;

  override state: State = { type_ico: '', is_auto_fee: 0 };

  private readonly page = createRef<BillPage>();
  private readonly typed = { phone: '', true_name: '' };
  private readonly phone = createRef<InputHandle>();

  /** The payment methods may have changed. */
  onReturn = () => this.page.current?.getData();

  private readonly account = (): BillAccount => {
    const { phone, true_name } = this.typed;
    return {
      checks: [[phone !== '', '请输入手机号码', this.phone]],
      fields: { mobile: phone, true_name },
      details: true_name,
    };
  };

  private readonly fill = ({ mobile, type_ico, is_auto_fee }: BillOffer) => {
    if (mobile && !this.typed.phone) this.phone.current?.setValue(mobile);
    this.setState({ type_ico, is_auto_fee });
  };

  override render() {
    const { type_ico, is_auto_fee } = this.state;
    return (
      <BillPage
        ref={this.page}
        navigation={this.props.navigation}
        title="话费充值"
        heading="话费充值"
        badge="移动/联通/电信"
        kind="phonefee"
        hasContracts={is_auto_fee === 1}
        account={this.account}
        onOffer={this.fill}
      >
        <OperatorMark sign={type_ico} />
        <AccountField
          ref={this.phone}
          isNumber
          label="手机号码"
          placeholder="请输入手机号码"
          icon="icon-shouji"
          type="number-pad"
          replace={mobileDigits}
          getValue={(phone) => {
            this.typed.phone = phone;
          }}
        />
        <AccountField
          label="话费快充需填写卡号持有者姓名"
          placeholder="请输入卡号持有者姓名"
          icon="icon-shenfen"
          maxLength={15}
          getValue={(name) => {
            this.typed.true_name = name;
          }}
        />
      </BillPage>
    );
  }
}

const OPERATORS = ['10086', '10010', '10000'];

/** The operator's logo in the corner of the card; nothing for an unknown operator. */
const OperatorMark = ({ sign }: { sign: string }) => (
  <View style={styles.mark}>
    {sign.includes('://') && <ImageUri source={{ uri: sign }} style={styles.picture} radius={15} />}
    {OPERATORS.includes(sign) && <Icon name={`icon-m-${sign}`} size={64} />}
  </View>
);

const styles = StyleSheet.create({
  mark: { position: 'absolute', right: 8, bottom: 8, opacity: 0.1, pointerEvents: 'none' },
  picture: { width: 56, height: 56 },
});

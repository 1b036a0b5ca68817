// The form for a new card: the holder, the bank, the page's own fields, and the agreement.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { leavePage, type ScreenNavigation } from '@/app/screen';
import { CheckBox } from '@/components/pickers/CheckBox';
import { ChoiceField } from '@/components/fields/ChoiceField';
import { FormScroll } from '@/components/form/FormScroll';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Confirm } from '@/components/popup/Confirm';
import { MainButton } from '@/components/buttons/MainButton';
import { read } from '@/utils/shape';

import { CardField, type CardForm } from './CardForm';
import { bankCatalogEntry, CREDIT, kindName } from './cardRecords';

/** Reads the picked bank and the type of its card from the page's params. */
export function pickedBank(params: unknown) {
  const { data, type } = read(params, { data: bankCatalogEntry, type: '' });
  return { ...data, type, isCredit: type === CREDIT };
}

interface Props {
  title: string;
  navigation: ScreenNavigation;
  bank: ReturnType<typeof pickedBank>;
  form: CardForm;
  /** Explains the bank's limits. */
  limits?: string;
  agreement: string;
  isConsent: boolean;
  onConsent(isConsent: boolean): void;
  /** The button is pale as long as something else has to be done first. */
  isPale?: boolean;
  onSubmit(): void;
  /** Fields below the card's numbers. */
  children: ReactNode;
}

export function BindPage({ title, navigation, bank, form, agreement, ...props }: Props) {
  const pickAnother = () => {
    const goBack = () => leavePage(navigation);
    if (!form.isBegun) {
      goBack();
      return;
    }
    Confirm.open(
      {
        title: '确定重新银行卡吗？',
        description: '您输入的信息会清空',
        descriptionStyle: styles.warning,
      },
      goBack,
    );
  };
  return (
    <View style={styles.page}>
      <HeaderBar theme="transparent" centerTitle={title} navigation={navigation} />
      <FormScroll contentContainerStyle={styles.content} onSubmit={props.onSubmit}>
        <View style={styles.panel}>
          <CardField form={form} name="cert_name" />
          <CardField form={form} name="cert_id" />
        </View>
        <View style={styles.panel}>
          <ChoiceField
            value={bank.name ? `${bank.name}(${kindName(bank.type)})` : '请选择收款方式'}
            action="重选"
            onPress={pickAnother}
          />
          {props.limits && <Text style={styles.limits}>{props.limits}</Text>}
          <CardField form={form} name="card_id" />
          {bank.isCredit && (
            <>
              <CardField form={form} name="expiration" />
              <CardField form={form} name="vip_code" />
            </>
          )}
          {props.children}
        </View>
        <CheckBox isChecked={props.isConsent} onChange={props.onConsent}>
          我已阅读并同意
          <Text
            accessibilityRole="link"
            style={styles.link}
            onPress={() => navigation.navigate('RuleView', { title: agreement, type: 'quick' })}
          >
            《{agreement}》
          </Text>
        </CheckBox>
        <MainButton title="立即绑定" style={props.isPale && styles.pale} onPress={props.onSubmit} />
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: space.apart, padding: space.apart },
  panel: { gap: 18, padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
  limits: { marginTop: -space.near, fontSize: 12, color: tint.faint },
  warning: { textAlign: 'center' },
  link: { color: tint.link },
  pale: { opacity: 0.6 },
});

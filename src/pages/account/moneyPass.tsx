// The shared parts of the two screens for the payment password.
import { Component, createRef, type ReactNode, type Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { WayBack } from '@/app/screen';
import type { InputHandle } from '@/components/fields/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import type { FormCheck } from '@/components/form/findFault';
import { FormField } from '@/components/fields/FormField';
import { FormScroll } from '@/components/form/FormScroll';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';

interface PageProps {
  title: string;
  navigation: WayBack;
  /** Loads what the form depends on. Absent once it has loaded. */
  load?(): Promise<unknown>;
  onSubmit(): void;
  children: ReactNode;
}

export const PasswordPage = ({ title, navigation, load, onSubmit, children }: PageProps) => (
  <View style={styles.page}>
    <HeaderBar
      theme="transparent"
      centerTitle={title}
      navigation={navigation}
      leftBar={{ name: 'icon-left', color: '#000' }}
    />
    {load ? (
      <FirstLoad load={load} />
    ) : (
      <FormScroll contentContainerStyle={styles.content} onSubmit={onSubmit}>
        <Text style={styles.name}>{GOD.fn.lang('system.app_name')}</Text>
        {children}
        <MainButton title="确认" onPress={onSubmit} />
      </FormScroll>
    )}
  </View>
);

interface FieldProps {
  ref?: Ref<InputHandle>;
  label: string;
  placeholder: string;
  getValue(value: string): void;
}

export const PasswordField = (props: FieldProps) => (
  <FormField type="number-pad" maxLength={6} replace="number" password {...props} />
);

/** The fields for a new password and its repeat. */
export class NewPassword extends Component {
  password = '';
  private repeated = '';
  private readonly field = createRef<InputHandle>();
  private readonly repeatField = createRef<InputHandle>();

  checks(): FormCheck[] {
    const { password, repeated } = this;
    return [
      [password !== '', '请输入新密码', this.field],
      [repeated !== '', '请确认您的新密码', this.repeatField],
      [repeated === password, '两次输入不一致'],
    ];
  }

  /** The fields that every request for a new password contains. */
  fields() {
    return { new_pwd1: this.password, new_pwd2: this.repeated };
  }

  override render() {
    return (
      <>
        <PasswordField
          ref={this.field}
          label="新密码"
          placeholder="请输入6位数字新密码"
          getValue={(password) => {
            this.password = password;
          }}
        />
        <PasswordField
          ref={this.repeatField}
          label="确认新密码"
          placeholder="请再次确认新密码"
          getValue={(repeated) => {
            this.repeated = repeated;
          }}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  content: { gap: 22, padding: 24 },
  name: { marginBottom: space.apart, fontSize: 30, fontWeight: '700', color: tint.green },
});

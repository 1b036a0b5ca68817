import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { CountDownButton, type CountDownHandle } from '@/components/buttons/CountDownButton';
import { Input, type InputHandle } from '@/components/fields/Input';
import { Prompt } from '@/components/popup/Prompt';

import { Buttons, useLog } from './Buttons';

export default function Forms() {
  const { log, note } = useLog();
  const phone = useRef<InputHandle>(null);
  const timer = useRef<CountDownHandle>(null);
  const actions: Record<string, () => unknown> = {
    改号: () => phone.current?.setValue('13900000000'),
    报错: () => phone.current?.setError(true, '该号码未注册'),
    昵称: () =>
      Prompt.open((text) => note(`昵称 ${text}`), {
        title: '修改昵称',
        placeholder: '请输入您的昵称',
        minLength: 1,
      }),
    备注: () =>
      Prompt.open({ text: '保存', onPress: (text) => note(`备注 ${text}`) }, { minLength: 2 }),
    退款: () =>
      Prompt.open([{ text: '立即申请', onPress: (text) => (note(text), false) }], {
        title: '申请退款',
        placeholder: '请输入退款原因',
        multiline: true,
      }),
    密码: () =>
      Prompt.open((text) => note(`密码 ${text.length} 位`), {
        title: '请输入密码',
        password: true,
      }),
    看值: () => note(`值 "${Prompt.value}"`),
  };
  return (
    <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
      <Input
        ref={phone}
        defaultValue="13812345678"
        title={{ label: '手机号', animate: true }}
        placeholder="请输入手机号"
        type="phone-pad"
        maxLength={11}
        replace="number"
        underline
        validate={{ required: '请输入手机号', phone11: '手机号格式错误' }}
        getValue={(value, isValid) => note(`${value}${isValid ? '' : '!'}`)}
      />
      <Input
        title={{ label: '短信验证码', animate: true }}
        placeholder="6位数字短信验证码"
        type="number-pad"
        replace="money-0"
        maxLength={6}
        allowClear={false}
        underline
        addonSuffix={
          <CountDownButton
            ref={timer}
            title="发送验证码"
            autoStart={false}
            onPress={() => timer.current?.start()}
            style={styles.code}
          />
        }
      />
      <Input
        title={{ label: '登录密码', animate: true }}
        placeholder="8 到 20 位字母或数字"
        password
        replace="password"
        underline
      />
      <Input
        title="个人简介"
        placeholder="介绍一下自己"
        virtual
        inputProps={{ multiline: true }}
        input={{ style: { padding: 10 }, container: styles.box }}
      />
      <View style={styles.buttons}>
        <Buttons actions={actions} style={styles.button} />
      </View>
      <Text testID="log">{log.join('，')}</Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: 30, padding: 24, paddingTop: 40, backgroundColor: '#fff' },
  code: { paddingHorizontal: 12, height: 32, borderRadius: 16, backgroundColor: '#07c160' },
  box: { backgroundColor: '#f7f8fa', borderRadius: 8 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  button: { backgroundColor: '#f0f1f3' },
});

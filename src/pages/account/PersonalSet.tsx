// Shows and changes the user's profile.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { GodComponent } from '@/components/GodComponent';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { ImageCropper } from '@/components/media/ImageCropper';
import { ImageUri } from '@/components/media/ImageUri';
import { RNImagePicker } from '@/components/media/RNImagePicker';
import { areShown, storedAt, uploadFiles } from '@/components/media/uploadFiles';
import { loadFor } from '@/app/server/ask';
import { sendOnce } from '@/app/server/sendOnce';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';
import { MenuRow } from '@/components/rows/MenuRow';
import { PullScroll } from '@/components/screen/PullScroll';
import { PopPay } from '@/components/pay/PopPay';
import { ActionSheet } from '@/components/popup/ActionSheet';
import { Prompt } from '@/components/popup/Prompt';
import { isSameText } from '@/utils/text';

import { faceStateColor, profile, type Profile } from './accountSummary';

const UNKNOWN = '--';
const AVATAR_SIZE = 500;
const SEX = {
  1: { text: '男', icon: 'icon-man' },
  2: { text: '女', icon: 'icon-woman' },
  0: { text: '保密', icon: '' },
} as const;

interface State {
  profile: Profile | null;
}

const unknownProfile = (): Profile => ({
  ...profile,
  nickname: UNKNOWN,
  signature: UNKNOWN,
  sex: -1,
  user_id: GOD.userinfo.username,
  mobile: GOD.userinfo.phone,
});

const showUploadFailure = () => GOD.fn.msg('lang.system.upload_text1', 'error');

export default class PersonalSet extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = { profile: null };

  private get profile() {
    return this.state.profile ?? unknownProfile();
  }

  /** The user may return from the face verification. */
  onReturn = () => this.getData();

  private readonly getData = async () => {
    // Fields that are missing in the answer keep their values.
    const answer = await loadFor(this, 'user_info_show', {}, this.profile);
    if (answer) this.setState({ profile: answer });
    return answer;
  };

  /** Checks on the server whether a change without an answer was saved. */
  private readonly profileShows = (isChanged: (now: Profile) => boolean) => async () => {
    const now = await this.getData();
    return now ? isChanged(now) : null;
  };

  private readonly openUpload = () => {
    RNImagePicker.open((picture, ok) => {
      if (ok) void this.changeAvatar(picture.uri);
    });
  };

  private async changeAvatar(uri: string) {
    const cropped = await ImageCropper.open({
      uri,
      width: AVATAR_SIZE,
      height: AVATAR_SIZE,
    }).catch(() => null);
    if (!cropped?.path) {
      showUploadFailure();
      return;
    }
    const { path, name, type } = cropped;
    const headimg = storedAt(await uploadFiles({ file: path, name, type }, { path: 'user' }));
    if (!headimg) {
      showUploadFailure();
      return;
    }
    const hasArrived = this.profileShows(({ user_headimg }) => areShown([headimg], [user_headimg]));
    if (await sendOnce('update_ico', { headimg }, hasArrived)) void this.getData();
  }

  private async update(change: Partial<Pick<Profile, 'nickname' | 'signature' | 'sex'>>) {
    const [[type, word1]] = Object.entries(change) as [[keyof typeof change, string | number]];
    const hasArrived = this.profileShows((now) => isSameText(String(word1), String(now[type])));
    const fields = { type, word1 };
    if (!(await sendOnce('update_user_info', fields, hasArrived, { refusal: 'warning' }))) return;
    this.setState({ profile: { ...this.profile, ...change } });
    void this.getData();
  }

  /** The text to edit; empty if it has not loaded yet. */
  private editable(field: 'nickname' | 'signature') {
    const text = this.profile[field];
    return text === UNKNOWN ? '' : text;
  }

  private readonly updateName = () =>
    Prompt.open((nickname: string) => void this.update({ nickname }), {
      title: '修改昵称',
      placeholder: '请输入您的昵称',
      value: this.editable('nickname'),
      minLength: 1,
    });

  private readonly updateSignature = () =>
    Prompt.open((signature: string) => void this.update({ signature }), {
      title: '编辑签名',
      placeholder: '请输入您的签名',
      value: this.editable('signature'),
      multiline: true,
      minLength: 1,
      maxLength: 100,
    });

  private readonly setSex = () =>
    ActionSheet.show(
      '性别',
      ([1, 2, 0] as const).map((code) => ({
        title: SEX[code].text,
        onPress: () => this.update({ sex: code }),
      })),
    );

  private readonly onSubmit = () =>
    PopPay.open([
      {
        type: ['button', '注销账户', <DeletionWarning key="warning" />, '', '', '', '确认注销'],
        autoNext: true,
      },
      {
        type: ['password', '请输入支付密码', '注销账户'],
        machine: true,
        onPress() {
          PopPay.close();
          return GodComponent.logoutAccount(false);
        },
      },
    ]);

  private readonly copy = (text: string) => () => {
    GOD.fn.copy(text);
  };

  override render() {
    const { user_headimg, nickname, signature, mobile, user_id, my_parent } = this.profile;
    const { face_state, face_title } = this.profile;
    const sex = SEX[this.profile.sex as keyof typeof SEX];
    const isReview = GOD.userinfo.is_check;
    return (
      <View style={styles.page}>
        <HeaderBar centerTitle="个人信息" navigation={this.props.navigation} />
        <PullScroll onRefresh={this.getData} contentContainerStyle={styles.rows}>
          {!this.state.profile && <FirstLoad load={this.getData} />}
          {!isReview && (
            <MenuRow
              label="我的头像"
              onPress={this.openUpload}
              value={
                Boolean(user_headimg) && (
                  <ImageUri
                    source={{ uri: GOD.fn.thumb(user_headimg, 100) }}
                    style={styles.avatar}
                    radius={21}
                    bgSize={16}
                  />
                )
              }
            />
          )}
          <MenuRow label="我的昵称" value={nickname} onPress={this.updateName} />
          <MenuRow label="我的签名" value={signature} onPress={this.updateSignature} />
          <MenuRow
            label="我的性别"
            onPress={this.setSex}
            value={
              <>
                {Boolean(sex?.icon) && <Icon name={sex.icon} size={16} />}
                <Text style={styles.text}>{sex?.text}</Text>
              </>
            }
          />
          <MenuRow
            label="我的手机"
            value={mobile}
            icon="icon-df-copy2"
            onPress={this.copy(mobile)}
          />
          <MenuRow
            label="我的账户"
            value={user_id}
            icon="icon-df-copy2"
            onPress={this.copy(user_id)}
          />
          {!isReview && (
            <>
              <MenuRow
                label="我的邀请人"
                value={my_parent}
                icon="icon-df-copy2"
                onPress={this.copy(my_parent)}
              />
              <MenuRow
                label="人脸识别认证"
                value={face_title}
                valueColor={faceStateColor(face_state)}
                onPress={() => this.props.navigation.navigate('DigitalIdentity')}
              />
            </>
          )}
        </PullScroll>
        <MainButton
          title={isReview ? '注销账户' : '退出登录'}
          color={isReview ? tint.red : tint.orange}
          style={styles.button}
          onPress={isReview ? this.onSubmit : () => GodComponent.exitLogin()}
        />
      </View>
    );
  }
}

const DeletionWarning = () => (
  <Text style={styles.warning}>
    申请注销后，15天内账户不登录，{'\n'}账户将注销数据将全部清空且不可恢复！
  </Text>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  rows: { paddingTop: space.apart },
  avatar: { width: 42, height: 42, marginVertical: 6 },
  text: { fontSize: 14, color: tint.faint },
  button: { margin: space.edge },
  warning: { textAlign: 'center', fontSize: 14, lineHeight: 22, color: tint.red },
});

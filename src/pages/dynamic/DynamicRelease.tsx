// Publishes a post: text, pictures or a video, a place, and who can see it.
import { Component, createRef } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { BeforeRemoveEvent, ScreenHooks, ScreenProps } from '@/app/screen';
import { oneAtATime } from '@/app/session/oneAtATime';
import { FormScroll } from '@/components/form/FormScroll';
import { Input } from '@/components/fields/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import { PillButton } from '@/components/header/PillButton';
import type { ImageSelectHandle } from '@/components/media/ImageSelect';
import { ActionSheet } from '@/components/popup/ActionSheet';
import { confirmLeaving } from '@/components/screen/confirmLeaving';
import { deleteCopy } from '@/components/video/shrinkVideo';
import { keyboard } from '@/platform/keyboard/keyboard';
import { read } from '@/utils/shape';

import { noteFeedChange } from './feedChange';
import { type ChosenVideo, VideoUpload } from './release/VideoUpload';
import { MediaField } from './release/MediaField';
import { OptionRow } from './release/OptionRow';
import { placeLabel, postPlace } from './release/place';
import { type Draft, publish } from './release/publish';

interface State {
  /** A key of `AUDIENCE`. */
  isAll: number;
  video: ChosenVideo | null;
}

const MOST = 1000;
const AUDIENCE: Record<number, string> = { 1: '所有人可见', 2: '仅好友可见' };
/** Part of the window's height. The whole field then fits above the keyboard, and a longer text scrolls in it. */
const FIELD_SHARE = 0.3;
const AUDIENCE_TITLE = '朋友圈权限';

export default class DynamicRelease extends Component<ScreenProps, State> implements ScreenHooks {
  static readonly SAFE_VIEW = tint.white;

  override state: State = { isAll: 1, video: null };

  private content = '';
  private readonly grid = createRef<ImageSelectHandle>();
  private readonly videos = new VideoUpload();

  /** The list of places and the map return the place in the params. */
  private get place() {
    return read(this.props.route.params, postPlace);
  }

  private get pictureCount() {
    return this.grid.current?.getLength() ?? 0;
  }

  onListenerBeforeRemove(event: BeforeRemoveEvent) {
    if (this.content || this.pictureCount) confirmLeaving(event, this.props.navigation);
  }

  private readonly doRelease = oneAtATime(async () => {
    // A quick second press may arrive while the page is closing.
    if (!this.props.navigation.isFocused()) return;
    keyboard.dismiss();
    if (!this.content && !this.state.video && !this.pictureCount) {
      GOD.fn.msg('内容为空无法发布', 'warning');
      return;
    }
    const wait = GOD.fn.loading.wait('正在发布');
    const isDone = await this.uploadAndPublish().finally(wait.end);
    if (!isDone) return;
    if (this.state.video) deleteCopy(this.state.video.file);
    this.props.navigation.navigate('Dynamic');
  });

  private async uploadAndPublish() {
    const draft = await this.upload();
    if (!draft) return false;
    // Noted first: the post may be published even if no answer arrives.
    noteFeedChange();
    return publish(draft);
  }

  /** Returns null if an upload failed. The next try uploads only what is missing. */
  private async upload(): Promise<Draft | null> {
    const { content, place } = this;
    const { video, isAll } = this.state;
    const stored = video && (await this.videos.store(video));
    if (video && !stored) return null;
    const pictures = await this.uploadPictures();
    if (!pictures) {
      GOD.fn.msg('发布失败', 'error');
      return null;
    }
    const videoLength = video?.duration ?? 0;
    return { content, pictures, video: stored, videoLength, place, po_open: isAll };
  }

  private uploadPictures() {
    const { grid, pictureCount } = this;
    return new Promise<string[] | null>((resolve) => {
      if (pictureCount) grid.current!.upload(resolve, () => resolve(null));
      else resolve([]);
    });
  }

  private readonly chooseAudience = () =>
    ActionSheet.show(
      AUDIENCE_TITLE,
      Object.entries(AUDIENCE).map(([isAll, title]) => ({
        title,
        onPress: () => this.setState({ isAll: Number(isAll) }),
      })),
    );

  override render() {
    const { navigation, route } = this.props;
    const { isAll, video } = this.state;
    const address = placeLabel(this.place);
    const { theme } = GOD.Theme;
    return (
      <View style={styles.page}>
        <HeaderBar
          theme="transparent"
          centerTitle="发布动态"
          navigation={navigation}
          rightBar={<PillButton title="发布" style={styles.button} onPress={this.doRelease} />}
        />
        <FormScroll contentContainerStyle={styles.form} onSubmit={this.doRelease}>
          <Input
            placeholder="这一刻的想法..."
            placeholderTextColor="#b2b2b2"
            maxLength={MOST}
            inputProps={{ multiline: true }}
            inputStyle={[styles.text, { maxHeight: GOD.WIN_HEIGHT * FIELD_SHARE }]}
            getValue={(text) => {
              this.content = text;
            }}
          />
          <MediaField
            grid={this.grid}
            video={video}
            onVideo={(chosen) => this.setState({ video: chosen })}
          />
          <View style={styles.options}>
            <OptionRow
              icon={address ? 'icon-diy-address' : 'icon-addresss'}
              iconColor={address ? theme : [tint.ink, '#fff']}
              label={address || '所在位置'}
              color={address && theme}
              onPress={() =>
                navigation.navigate('DynamicReleaseAddress', {
                  address,
                  data: (route.params as object | undefined) ?? {},
                })
              }
            />
            <OptionRow
              icon="icon-user5"
              label={AUDIENCE_TITLE}
              value={AUDIENCE[isAll]}
              onPress={this.chooseAudience}
            />
          </View>
        </FormScroll>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  button: { height: 32, borderRadius: 4 },
  form: { paddingHorizontal: 15, paddingBottom: space.edge },
  /** On phones a field grows with its text; browsers need this style. */
  text: {
    minHeight: 110,
    paddingVertical: space.near,
    fontSize: 16,
    lineHeight: 24,
    fieldSizing: 'content',
  } as TextStyle,
  options: { marginTop: space.edge * 2 },
});

// Creates pictures from a description.
import { Component, createRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { Icon } from '@/components/icon';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { Touch } from '@/components/Touch';
import { overlay, type OverlayView } from '@/platform/overlay/layers';

import { DescriptionField, type DescriptionHandle } from './DescriptionField';
import { GeneratorPage, Section } from './GeneratorPage';
import { PicTextSelect } from './PicTextSelect';
import { startTask } from './pictureTask';

const SIZES = [
  { label: '方图', width: 1024, height: 1024, icon: 'icon-square' },
  { label: '竖图', width: 720, height: 1280, icon: 'icon-rectangle2' },
  { label: '横图', width: 1280, height: 720, icon: 'icon-rectangle' },
] as const;

type PictureSize = (typeof SIZES)[number];

interface State {
  sample: readonly { label: string }[];
  tips: string | undefined;
  size: PictureSize;
}

export default class AIPicText extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = { sample: [], tips: undefined, size: SIZES[0] };

  private readonly field = createRef<DescriptionHandle>();
  private tagSheet: OverlayView | null = null;

  override componentWillUnmount() {
    this.tagSheet?.close(false);
  }

  /** Loads `tips` again, which shows how many pictures are left. */
  onReturn = () => this.getData();

  private readonly getData = async () => {
    const offer = await loadFor(
      this,
      'ali_ai_image_init',
      {},
      { sample: [{ label: '' }], tips: '' },
    );
    if (offer) this.setState(offer);
  };

  /** Returns the description with a phrase added. */
  private extended(phrase: string) {
    const description = this.field.current!.get();
    return description ? `${description}，${phrase}` : phrase;
  }

  private readonly openTags = () => {
    this.tagSheet?.close();
    this.tagSheet = overlay.show({
      kind: 'pull',
      side: 'right',
      style: { width: '100%' },
      content: (close) => (
        <PicTextSelect
          close={close}
          callback={(tags) => {
            this.field.current?.put(this.extended(tags.join('，')).replace('，，', '，'));
            close();
          }}
        />
      ),
    });
  };

  private readonly onGenerate = async () => {
    const text = this.field.current!.get();
    if (!text) {
      GOD.fn.msg('请输入描述', 'warning');
      return;
    }
    const { width, height } = this.state.size;
    await startTask(
      this.props.navigation,
      'ali_ai_text',
      { text, size: `${width}*${height}` },
      { type: 'text', tips: text },
    );
  };

  override render() {
    const { sample, tips, size } = this.state;
    return (
      <GeneratorPage
        title="AI绘画"
        navigation={this.props.navigation}
        tips={tips}
        onGenerate={this.onGenerate}
      >
        <Section title="描述" right={<TagButton onPress={this.openTags} />}>
          <DescriptionField ref={this.field} />
          {tips === undefined ? (
            <FirstLoad load={this.getData} style={styles.missing} />
          ) : (
            <View style={styles.samples}>
              <Text style={styles.hint}>示例：</Text>
              <ScrollView
                horizontal
                showsHorizontalScrollIndicator={false}
                keyboardShouldPersistTaps="handled"
                contentContainerStyle={styles.chips}
              >
                {sample.map(({ label }, index) => (
                  <Touch
                    key={index}
                    style={styles.chip}
                    onPress={() => this.field.current!.put(this.extended(label))}
                  >
                    <Text numberOfLines={1} style={styles.chipText}>
                      {label}
                    </Text>
                  </Touch>
                ))}
              </ScrollView>
            </View>
          )}
        </Section>
        <Section title="图片比例">
          <View style={styles.sizes}>
            {SIZES.map((one) => (
              <SizeTile
                key={one.label}
                size={one}
                isChosen={one === size}
                onPress={() => this.setState({ size: one })}
              />
            ))}
          </View>
        </Section>
      </GeneratorPage>
    );
  }
}

const TagButton = ({ onPress }: { onPress(): void }) => (
  <Touch onPress={onPress} style={styles.tagButton}>
    <Text style={[styles.tagButtonText, { color: GOD.Theme.theme }]}>标签生成器</Text>
  </Touch>
);

interface SizeTileProps {
  size: PictureSize;
  isChosen: boolean;
  onPress(): void;
}

const SizeTile = ({ size, isChosen, onPress }: SizeTileProps) => (
  <Touch
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={onPress}
    style={[styles.size, isChosen && { backgroundColor: GOD.Theme.theme }]}
  >
    <Icon name={size.icon} size={22} color={isChosen ? tint.white : tint.soft} />
    <Text numberOfLines={1} style={[styles.sizeLabel, isChosen && styles.chosenText]}>
      {size.label}
    </Text>
    <Text numberOfLines={1} style={[styles.sizeText, isChosen && styles.chosenText]}>
      {size.width}x{size.height}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  tagButton: {
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: space.apart,
    borderRadius: 14,
    backgroundColor: tint.white,
  },
  tagButtonText: { fontSize: 13, fontWeight: '600' },
  /** As high as the samples that replace it. */
  missing: { minHeight: 42 },
  samples: { flexDirection: 'row', alignItems: 'center', marginTop: space.apart, marginRight: -10 },
  hint: { flexShrink: 0, fontSize: 13, color: tint.faint },
  chips: { gap: space.near, paddingRight: 10 },
  chip: {
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: space.apart,
    borderRadius: 15,
    backgroundColor: tint.white,
  },
  chipText: { fontSize: 13, color: tint.soft },
  sizes: { flexDirection: 'row', gap: 10 },
  size: {
    flex: 1,
    height: 92,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.tight,
    borderRadius: 10,
    backgroundColor: tint.white,
  },
  sizeLabel: { fontSize: 14, fontWeight: '600', color: tint.ink },
  sizeText: { fontSize: 12, color: tint.faint },
  chosenText: { color: tint.white },
});

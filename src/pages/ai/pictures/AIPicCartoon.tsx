// Creates cartoons from a photo, in the scene and style that the user chooses.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { Touch } from '@/components/Touch';
import type { Told } from '@/utils/shape';

import { GeneratorPage, Section } from './GeneratorPage';
import { PictureBox } from './PictureBox';
import { aiPicStyle, type AiPicStyle, isReady, startTask } from './pictureTask';
import { StyleGrid } from './StyleGrid';

export const aiPicScene = {
  label: '',
  value: 'default',
  list: [{ ...aiPicStyle, value: '-1' }],
} as const;

type AiPicScene = Told<typeof aiPicScene>;

interface State {
  group: readonly AiPicScene[];
  tips: string | undefined;
  /** The first scene, until the user chooses another. */
  scene: AiPicScene | undefined;
  style: AiPicStyle | null;
}

export default class AIPicCartoon extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = { group: [], tips: undefined, scene: undefined, style: null };

  /** Address of the uploaded photo. */
  private imgsrc = '';

  /** Loads `tips` again, which shows how many pictures are left. */
  onReturn = () => this.getData();

  private readonly getData = async () => {
    const offer = await loadFor(this, 'ali_ai_image_init', {}, { group: [aiPicScene], tips: '' });
    if (!offer) return;
    const { group, tips } = offer;
    // Keep the first list, because the chosen scene and style are items of it.
    if (this.state.tips === undefined) this.setState({ group, scene: group[0] });
    this.setState({ tips });
  };

  private readonly onGenerate = async () => {
    const { scene, style } = this.state;
    if (!isReady(style, this.imgsrc)) return;
    await startTask(
      this.props.navigation,
      'ali_ai_cartoon',
      {
        imgsrc: this.imgsrc,
        scene: scene?.value ?? 'default',
        style: style.value,
      },
      { type: 'cartoon', tips: `${scene?.label ?? ''}-${style.label}` },
    );
  };

  override render() {
    const { group, tips, scene, style } = this.state;
    return (
      <GeneratorPage
        title="AI动漫"
        navigation={this.props.navigation}
        load={this.getData}
        tips={tips}
        onGenerate={this.onGenerate}
      >
        <Section title="场景类型">
          <View style={styles.scenes}>
            {group.map((one, index) => (
              <SceneChip
                key={index}
                label={one.label}
                isChosen={one === scene}
                onPress={() => this.setState({ scene: one, style: null })}
              />
            ))}
          </View>
        </Section>
        <Section title="风格">
          <StyleGrid
            // A new key for each scene, so that its styles are shown from the first one.
            key={scene && group.indexOf(scene)}
            list={scene?.list ?? []}
            chosen={style}
            hasLabels
            onChoose={(chosen) => this.setState({ style: chosen })}
          />
        </Section>
        <Section title="上传您的图片">
          <PictureBox
            onUploaded={(src) => {
              this.imgsrc = src;
            }}
          />
        </Section>
      </GeneratorPage>
    );
  }
}

interface SceneChipProps {
  label: string;
  isChosen: boolean;
  onPress(): void;
}

const SceneChip = ({ label, isChosen, onPress }: SceneChipProps) => (
  <Touch
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={onPress}
    style={[styles.scene, isChosen && { backgroundColor: GOD.Theme.theme }]}
  >
    <Text numberOfLines={1} style={[styles.sceneText, isChosen && styles.chosenText]}>
      {label}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  scenes: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  scene: {
    maxWidth: '100%',
    height: 34,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: 17,
    backgroundColor: tint.white,
  },
  sceneText: { fontSize: 14, color: tint.soft },
  chosenText: { color: tint.white, fontWeight: '600' },
});

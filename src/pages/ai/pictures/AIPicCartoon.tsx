// Cartoons after a photo of the user's, in a scene and a style.
import { Component } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import type { Told } from '@/utils/shape';

import { GeneratorPage, Section } from './GeneratorPage';
import { PictureBox } from './PictureBox';
import { aiPicStyle, DEFAULT_TIPS, isReady, startTask } from './pictureTask';
import { StyleGrid } from './StyleGrid';

const aiPicScene = {
  label: '',
  value: 'default',
  list: [{ ...aiPicStyle, value: '-1' }],
} as const;

interface State {
  group: readonly Told<typeof aiPicScene>[];
  tips: string;
  groupIndex: number;
  /** Place in the chosen scene's list; -1: none. */
  coolIndex: number;
}

export default class AIPicCartoon extends Component<ScreenProps, State> {
  override state: State = { group: [], tips: DEFAULT_TIPS, groupIndex: 0, coolIndex: -1 };

  /** Where the server keeps the user's picture. */
  private imgsrc = '';

  override componentDidMount() {
    void this.getData();
  }

  private async getData() {
    const offer = await ask('ali_ai_image_init', {}, { group: [aiPicScene], tips: '' });
    if (offer) this.setState(offer);
  }

  private readonly onGenerate = () => {
    const { group, groupIndex, coolIndex } = this.state;
    const scene = group[groupIndex];
    const style = scene?.list?.[coolIndex];
    if (!isReady(style, this.imgsrc)) return;
    void startTask(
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
    const { group, tips, groupIndex, coolIndex } = this.state;
    return (
      <GeneratorPage
        title="AI动漫"
        navigation={this.props.navigation}
        tips={tips}
        onGenerate={this.onGenerate}
      >
        <Section title="场景类型">
          <View style={styles.scenes}>
            {group.map(({ label }, index) => (
              <SceneChip
                key={index}
                label={label}
                isChosen={index === groupIndex}
                onPress={() => this.setState({ groupIndex: index, coolIndex: -1 })}
              />
            ))}
          </View>
        </Section>
        <Section title="风格">
          <StyleGrid
            // Another scene's styles start at their first one.
            key={groupIndex}
            list={group[groupIndex]?.list ?? []}
            chosen={coolIndex}
            hasLabels
            onChoose={(index) => this.setState({ coolIndex: index })}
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
  <Pressable
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={onPress}
    style={[styles.scene, isChosen && { backgroundColor: GOD.Theme.theme }]}
  >
    <Text style={[styles.sceneText, isChosen && styles.chosenText]}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  scenes: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  scene: {
    height: 34,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: 17,
    backgroundColor: tint.white,
  },
  sceneText: { fontSize: 14, color: tint.soft },
  chosenText: { color: tint.white, fontWeight: '600' },
});

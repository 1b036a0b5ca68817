// Puts the face from a photo into pictures, in the style that the user chooses.
import { Component } from 'react';

import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';

import { GeneratorPage, Section } from './GeneratorPage';
import { PictureBox } from './PictureBox';
import { aiPicStyle, type AiPicStyle, isReady, startTask } from './pictureTask';
import { StyleGrid } from './StyleGrid';

interface State {
  list: readonly AiPicStyle[];
  tips: string | undefined;
  style: AiPicStyle | null;
}

export default class AIPicFace extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = { list: [], tips: undefined, style: null };

  /** Address of the uploaded photo. */
  private imgsrc = '';

  /** Loads `tips` again, which shows how many pictures are left. */
  onReturn = () => this.getData();

  private readonly getData = async () => {
    const offer = await loadFor(this, 'ali_ai_face_init', {}, { list: [aiPicStyle], tips: '' });
    if (!offer) return;
    const { list, tips } = offer;
    // Keep the first list, because the chosen style is an item of it.
    if (this.state.tips === undefined) this.setState({ list });
    this.setState({ tips });
  };

  private readonly onGenerate = async () => {
    const { style } = this.state;
    if (!isReady(style, this.imgsrc)) return;
    await startTask(
      this.props.navigation,
      'ali_ai_face',
      { imgsrc: this.imgsrc, style: style.value },
      { type: 'face', tips: '' },
    );
  };

  override render() {
    const { list, tips, style } = this.state;
    return (
      <GeneratorPage
        title="AI换脸"
        navigation={this.props.navigation}
        load={this.getData}
        tips={tips}
        onGenerate={this.onGenerate}
      >
        <Section title="风格">
          <StyleGrid
            list={list}
            chosen={style}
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

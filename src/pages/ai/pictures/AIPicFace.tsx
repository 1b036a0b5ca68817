// Face pictures after a photo of the user's, in a style.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';

import { GeneratorPage, Section } from './GeneratorPage';
import { PictureBox } from './PictureBox';
import { aiPicStyle, type AiPicStyle, DEFAULT_TIPS, isReady, startTask } from './pictureTask';
import { StyleGrid } from './StyleGrid';

interface State {
  list: readonly AiPicStyle[];
  tips: string;
  /** Place in the list; -1: none. */
  coolIndex: number;
}

export default class AIPicFace extends Component<ScreenProps, State> {
  override state: State = { list: [], tips: DEFAULT_TIPS, coolIndex: -1 };

  /** Where the server keeps the user's picture. */
  private imgsrc = '';

  override componentDidMount() {
    void this.getData();
  }

  private async getData() {
    const offer = await ask('ali_ai_face_init', {}, { list: [aiPicStyle], tips: '' });
    if (offer) this.setState(offer);
  }

  private readonly onGenerate = () => {
    const style = this.state.list[this.state.coolIndex];
    if (!isReady(style, this.imgsrc)) return;
    void startTask(
      this.props.navigation,
      'ali_ai_face',
      { imgsrc: this.imgsrc, style: style.value },
      { type: 'face', tips: '' },
    );
  };

  override render() {
    const { list, tips, coolIndex } = this.state;
    return (
      <GeneratorPage
        title="AI换脸"
        navigation={this.props.navigation}
        tips={tips}
        onGenerate={this.onGenerate}
      >
        <Section title="风格">
          <StyleGrid
            list={list}
            chosen={coolIndex}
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

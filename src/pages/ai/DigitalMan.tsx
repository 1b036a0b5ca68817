// Presents the digital-human assistants, which are not available yet.
import { Component } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { loadFor } from '@/app/server/ask';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';
import { PullScroll } from '@/components/screen/PullScroll';
import { Touch } from '@/components/Touch';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { settings } from '@/platform/settings';
import { VideoView } from '@/platform/video/VideoView';
import { keysOf } from '@/utils/list';
import { read, type Told } from '@/utils/shape';

export const digitalHuman = { ico: '', name: '' } as const;

/** Shown until the answer arrives. */
const BLANK = read([{}, {}, {}, {}], [digitalHuman]);

type DigitalHuman = Told<typeof digitalHuman>;

interface State {
  videoUrl: string;
  mainArray: readonly DigitalHuman[] | null;
  /** Key of the highlighted card; the first card is highlighted until the user chooses. */
  chosenKey: string;
  paused: boolean;
  isBuffering: boolean;
}

export default class DigitalMan extends Component<ScreenProps, State> implements ScreenHooks {
  static readonly STATUS_BAR_THEME = 'light-content';
  static readonly SAFE_VIEW = '#101820';

  override state: State = {
    videoUrl: '',
    mainArray: null,
    chosenKey: '',
    paused: true,
    isBuffering: true,
  };

  onListenerBlur() {
    this.pause();
  }

  private readonly pause = () => this.setState({ paused: true });

  private readonly load = async () => {
    const record = { human_video: '', humanArray: [digitalHuman] } as const;
    const answer = await loadFor(this, 'human_list', {}, record);
    if (answer) this.setState({ videoUrl: answer.human_video, mainArray: answer.humanArray });
  };

  private video() {
    const { videoUrl, paused, isBuffering } = this.state;
    return (
      <Touch
        accessibilityLabel={paused ? '播放介绍' : '暂停'}
        style={styles.video}
        onPress={() => this.setState({ paused: !paused })}
      >
        <VideoView
          uri={videoUrl || settings.introVideo}
          paused={paused}
          fit="contain"
          style={StyleSheet.absoluteFill}
          onLoad={() => this.setState({ isBuffering: false })}
          onBuffer={(isWaiting) => this.setState({ isBuffering: isWaiting })}
          onError={() => this.setState({ isBuffering: false })}
          onEnd={this.pause}
          onBlocked={this.pause}
        />
        {paused && (
          <LinearGradient colors={['#1d3b4f', '#0b6b45']} style={styles.poster}>
            <Icon name="icon-diy-logo" size={150} color="rgba(255,255,255,.12)" />
            <Icon
              name="icon-play"
              size={45}
              color="rgba(255,255,255,.92)"
              style={styles.playMark}
            />
          </LinearGradient>
        )}
        {isBuffering && (
          <ActivityIndicator size="large" color={tint.white} style={styles.spinner} />
        )}
      </Touch>
    );
  }

  private cards() {
    const { chosenKey } = this.state;
    const mainArray = this.state.mainArray ?? BLANK;
    const keys = keysOf(mainArray, ({ name }) => name);
    const chosen = Math.max(keys.indexOf(chosenKey), 0);
    return mainArray.map(({ ico, name }, index) => {
      const isChosen = index === chosen;
      return (
        <Touch
          key={keys[index]}
          accessibilityRole="radio"
          aria-checked={isChosen}
          style={styles.cell}
          onPress={() => this.setState({ chosenKey: keys[index]! })}
        >
          <View style={[styles.card, isChosen && styles.chosenCard]}>
            <ImageUri source={{ uri: ico }} style={styles.picture} radius={12} bgSize={50} />
            <Text numberOfLines={1} style={[styles.name, isChosen && styles.chosenName]}>
              {name}
            </Text>
            <Icon
              name="icon-dui"
              size={36}
              color={isChosen ? '#f4ea2a' : 'rgba(255,255,255,.14)'}
              style={styles.tick}
            />
          </View>
        </Touch>
      );
    });
  }

  override render() {
    const { navigation } = this.props;
    return (
      <LinearGradient colors={['#16323f', '#101820']} style={styles.page}>
        <HeaderBar
          theme="transparent"
          navigation={navigation}
          leftBar={{ color: tint.white }}
          barFlex={[1, 2, 1]}
          // The second letter is a lower-case L, not a capital I.
          centerTitle="Al数字人"
          centerTitleStyle={styles.title}
        />
        <PullScroll onRefresh={this.load} contentContainerStyle={styles.content}>
          {this.video()}
          <View style={styles.heading}>
            <Text style={styles.headingText}>选择助理</Text>
            <Text style={styles.hint}>您的数字人专属助理</Text>
          </View>
          {!this.state.mainArray && <FirstLoad load={this.load} />}
          <View style={styles.cards}>{this.cards()}</View>
          <MainButton
            title="开启数字人助理"
            onPress={() => GOD.fn.msg('内测中，即将上线', 'info')}
            style={styles.button}
          />
          <Touch
            accessibilityRole="link"
            style={styles.link}
            onPress={() => navigation.navigate('VipOpen')}
          >
            <Text style={styles.linkText}>立即订阅会员</Text>
            <Icon name="icon-right" size={12} color="rgba(255,255,255,.7)" />
          </Touch>
        </PullScroll>
      </LinearGradient>
    );
  }
}

const GAP = 15;

const styles = StyleSheet.create({
  page: { flex: 1 },
  title: { color: tint.white },
  content: { paddingHorizontal: GAP, paddingBottom: 24 },
  video: {
    aspectRatio: 1 / 0.65,
    borderRadius: 16,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#000000',
  },
  poster: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  playMark: { position: 'absolute' },
  spinner: { position: 'absolute', pointerEvents: 'none' },
  heading: {
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: 10,
    marginTop: 22,
    marginBottom: space.apart,
  },
  headingText: { fontSize: 18, fontWeight: '700', color: tint.white },
  hint: { fontSize: 13, color: 'rgba(255,255,255,.55)' },
  cards: { flexDirection: 'row', flexWrap: 'wrap', margin: -GAP / 2 },
  cell: { width: '50%', padding: GAP / 2 },
  card: {
    minHeight: 220,
    padding: space.apart,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: 'rgba(255,255,255,.07)',
  },
  chosenCard: { borderColor: 'rgba(244,234,42,.5)', backgroundColor: 'rgba(255,255,255,.12)' },
  picture: { aspectRatio: 1, backgroundColor: 'rgba(255,255,255,.06)' },
  name: {
    marginTop: 10,
    paddingRight: 34,
    fontSize: 14,
    lineHeight: 24,
    color: 'rgba(255,255,255,.55)',
  },
  chosenName: { fontSize: 17, fontWeight: '700', color: tint.white },
  tick: { position: 'absolute', right: 6, bottom: 6 },
  button: { marginTop: 24 },
  link: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    gap: space.tight,
    padding: space.edge,
  },
  linkText: { fontSize: 14, color: 'rgba(255,255,255,.7)' },
});

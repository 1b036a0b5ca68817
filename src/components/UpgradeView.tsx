// The popup that offers a new version.
import { Component } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { isAndroid } from '@/platform/system/device';
import { links } from '@/platform/web/links';

import { Icon } from './icon';
import { Touch } from './Touch';
import { Upgrade, type VersionInfo } from './Upgrade';

/** 0: not started, 1: loading, 2: loaded. */
export type DownloadStage = 0 | 1 | 2;

interface Button {
  text: string;
  color?: string;
  onPress(): unknown;
}

const STAGE_TEXTS = ['upgrade_2', 'upgrade_3', 'upgrade_4'] as const;
const ORANGE = '#FF7C00';
const STORE_SCHEMES = ['itms-apps', 'itms-appss'];

const openOutside = (url: string) =>
  links.open(url, ...STORE_SCHEMES).catch(() => GOD.fn.toast('lang.system.upgrade.upgrade_7'));

export class UpgradeView extends Component<
  { info: VersionInfo },
  { isDownloadView: DownloadStage }
> {
  override state = { isDownloadView: 0 as DownloadStage };

  status(stage: DownloadStage) {
    this.setState({ isDownloadView: stage });
  }

  private readonly act = () => {
    const { isDownloadView: stage } = this.state;
    if (stage === 1) return;
    if (!isAndroid) void openOutside(this.props.info.ios);
    else if (stage === 0) void Upgrade.download();
    else void Upgrade.install();
  };

  private listButtons(): Button[] {
    const { force, checked, webHost } = this.props.info;
    const { isDownloadView: stage } = this.state;
    const later = { text: 'upgrade_6', onPress: () => Upgrade.close() };
    const page = { text: 'upgrade_10', onPress: () => openOutside(webHost) };
    const main = {
      text: STAGE_TEXTS[stage],
      color: stage === 1 ? ORANGE : undefined,
      onPress: this.act,
    };
    return [...(force && !checked ? [] : [later]), ...(webHost ? [page] : []), main];
  }

  override render() {
    const { version, content, app_tips, webHost } = this.props.info;
    return (
      <View style={styles.card}>
        <View style={styles.head}>
          <Icon name="icon-diy-logo" size={55} color={tint.white} />
          {version !== '' && <Text style={styles.version}>v{version}</Text>}
        </View>
        <ScrollView style={styles.notes}>
          <Text style={styles.noteText}>{content}</Text>
        </ScrollView>
        {Boolean(app_tips) && (
          <Touch accessibilityRole="link" onPress={() => void openOutside(webHost)}>
            <Text style={styles.link}>{app_tips}</Text>
          </Touch>
        )}
        <View style={styles.buttons}>
          {this.listButtons().map(({ text, color, onPress }, index) => (
            <Touch
              key={text}
              style={[styles.button, index > 0 && styles.parted]}
              pressedStyle={styles.pressed}
              onPress={onPress}
            >
              <Text numberOfLines={1} style={[styles.buttonText, color && { color }]}>
                {GOD.fn.lang(`system.upgrade.${text}`)}
              </Text>
            </Touch>
          ))}
        </View>
      </View>
    );
  }
}

const LINE = 'rgba(255,255,255,.25)';

const styles = StyleSheet.create({
  card: {
    borderRadius: 15,
    overflow: 'hidden',
    backgroundColor: GOD.Theme.theme,
  },
  head: {
    height: 80,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
  },
  version: { fontSize: 24, color: tint.white },
  notes: { flexGrow: 0, maxHeight: 200, marginHorizontal: 20 },
  noteText: { fontSize: 14, lineHeight: 25, color: tint.white },
  link: { marginHorizontal: 20, marginTop: 10, fontWeight: 'bold', color: '#FFCC00' },
  buttons: {
    height: 45,
    flexDirection: 'row',
    marginTop: 20,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: LINE,
  },
  // Equal widths, unless a text needs more.
  button: { flexGrow: 1, flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
  parted: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: LINE },
  pressed: { backgroundColor: 'rgba(0,0,0,.08)' },
  buttonText: { fontSize: 15, fontWeight: '500', color: tint.white },
});

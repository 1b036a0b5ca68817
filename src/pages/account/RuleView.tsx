// A page of text that the server hosts: an agreement, or what there is to know about the app.
import { Component } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { Http } from '@/app/server/Http';
import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { WebPage } from '@/components/screen/WebPage';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { anyParams } from '@/utils/path';

interface Params {
  title: string;
  /** Key of the page. */
  type: string;
  /** False hides the button below the page. */
  button: boolean;
}

export default class RuleView extends Component<
  ScreenProps<Params & Record<string, unknown>>,
  { url: string }
> {
  static readonly SAFE_VIEW = '#fff';

  override state = { url: '' };

  override componentDidMount() {
    GOD.fn.loading.show();
    void this.getData();
  }

  private async getData() {
    const page = this.props.route.params?.type ?? '';
    const { success, data } = await Http.post('@view_page', { page }, null, {
      isAutoErrorMessage: true,
    });
    GOD.fn.loading.hide();
    if (success) this.setState({ url: anyParams(data, 'data.0.content_url', '') });
    else if (data.code !== null) this.props.navigation.goBack();
  }

  override render() {
    const { navigation, route } = this.props;
    const { start, end } = GOD.Theme;
    return (
      <View style={styles.page}>
        <HeaderBar
          theme="transparent"
          barFlex={[1, 6, 1]}
          centerTitle={route.params?.title ?? ''}
          navigation={navigation}
        />
        <View style={styles.body}>
          <WebPage url={this.state.url} />
        </View>
        {route.params?.button !== false && (
          <Pressable
            accessibilityRole="button"
            onPress={() => navigation.goBack()}
            style={({ pressed }) => pressed && styles.pressed}
          >
            <LinearGradient
              colors={[start, end, start]}
              start={{ x: 0, y: 0 }}
              end={{ x: 1, y: 0 }}
              style={styles.button}
            >
              <Text style={styles.buttonText}>我已知晓</Text>
            </LinearGradient>
          </Pressable>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  body: { flex: 1 },
  pressed: { opacity: 0.85 },
  button: { height: 46, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 16, fontWeight: '600', color: '#fff' },
});

// The page of a picture generator: its form, and the button that starts a task.
import { type ReactNode, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { Box } from '@/components/form/Box';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';

interface Props {
  title: string;
  navigation: ScreenNavigation;
  /** Loads the tips and the choices, if the form needs them first. */
  load?(): Promise<unknown>;
  tips: string | undefined;
  /** Resolves when the task has started, or could not start. */
  onGenerate(): Promise<void>;
  children: ReactNode;
}

export function GeneratorPage(props: Props) {
  const { title, navigation, load, tips, onGenerate, children } = props;
  const isStarting = useRef(false);
  /** Each task uses up one of the user's pictures: a second tap must not start another, even while the page changes. */
  const generate = async () => {
    if (isStarting.current || !navigation.isFocused()) return;
    isStarting.current = true;
    await onGenerate();
    isStarting.current = false;
  };
  return (
    <View style={styles.page}>
      <HeaderBar centerTitle={title} navigation={navigation} />
      {load && tips === undefined ? (
        <FirstLoad load={load} />
      ) : (
        <Box>
          <ScrollView
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.content}
          >
            {children}
            <Section title="通道">
              <View style={styles.channel}>
                <Icon name="icon-df-checked" size={16} color={GOD.Theme.theme} />
                <Text style={styles.tips}>{tips ?? '--'}</Text>
              </View>
            </Section>
          </ScrollView>
          <MainButton title="生成" onPress={() => void generate()} style={styles.button} />
        </Box>
      )}
    </View>
  );
}

interface SectionProps {
  title: string;
  /** Shown at the end of the heading. */
  right?: ReactNode;
  children: ReactNode;
}

export const Section = ({ title, right, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.heading}>
      <Text style={styles.title}>{title}</Text>
      {right}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingHorizontal: 10, paddingBottom: 20 },
  section: { paddingTop: 18 },
  heading: {
    minHeight: 28,
    marginBottom: space.near,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: { fontSize: 16, fontWeight: '700', color: tint.ink },
  channel: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: 10,
    backgroundColor: tint.white,
  },
  tips: { flex: 1, fontSize: 14, lineHeight: 20, color: tint.soft },
  button: { marginHorizontal: 10, marginVertical: space.apart },
});

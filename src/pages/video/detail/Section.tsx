// A titled part of a course's page.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { TallPage } from '@/components/web/TallPage';
import { isWebAddress } from '@/platform/web/webPage';

interface Props {
  title: string;
  /** Shown at the end of the title's line. */
  aside?: ReactNode;
  children?: ReactNode;
}

export const Section = ({ title, aside, children }: Props) => (
  <View style={styles.section}>
    <View style={styles.head}>
      <Text style={styles.title}>{title}</Text>
      {aside}
    </View>
    {children}
  </View>
);

const LEAST_HEIGHT = 50;
/** In ms. A page reports its height shortly after it has loaded. */
const SETTLING = 800;

/** A section with a web page of the server, about the teacher or the course. */
export const IntroSection = ({ title, url }: { title: string; url: string }) => (
  <Section title={title}>
    {isWebAddress(url) && (
      <TallPage key={url} url={url} leastHeight={LEAST_HEIGHT} hiddenFor={SETTLING} />
    )}
  </Section>
);

const styles = StyleSheet.create({
  section: {
    marginHorizontal: space.apart,
    marginBottom: space.apart,
    paddingBottom: space.near,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: tint.white,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: space.apart,
  },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: tint.ink },
});

// One of several buttons at the end of a header.
import type { ReactElement } from 'react';
import { Pressable } from 'react-native';

import { space } from '@/app/look';

interface Props {
  label: string;
  onPress(): void;
  children: ReactElement;
}

export const HeaderButton = ({ label, onPress, children }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    hitSlop={space.near}
    onPress={onPress}
  >
    {children}
  </Pressable>
);

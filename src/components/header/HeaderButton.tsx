// One of several buttons at the end of a header.
import type { ReactElement } from 'react';

import { space } from '@/app/look';

import { Touch } from '../Touch';

interface Props {
  label: string;
  onPress(): void;
  children: ReactElement;
}

export const HeaderButton = ({ label, onPress, children }: Props) => (
  <Touch accessibilityLabel={label} hitSlop={space.near} onPress={onPress}>
    {children}
  </Touch>
);

import type { Ref } from 'react';

import type { InputHandle } from '@/components/fields/Input';

import { TextCard } from '../form/TextCard';

interface Props {
  ref?: Ref<InputHandle>;
  text: string;
  most?: number;
  isRequired?: boolean;
  onChange(text: string): void;
}

export const Introduction = (props: Props) => (
  <TextCard {...props} title="店铺业务说明或介绍" placeholder="请输入" />
);

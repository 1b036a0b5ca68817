import type { ComponentProps } from 'react';

import { PayBar } from '@/components/pay/PayBar';

import type { Plan } from './plan';

interface Props extends Omit<ComponentProps<typeof PayBar>, 'note' | 'link' | 'agreement'> {
  plan?: Plan;
}

export function PlanBar({ plan, ...bar }: Props) {
  const { tips01 = '', tips02 = '', tips03 = '' } = plan ?? {};
  const agreement = { title: '订阅服务协议', type: tips03 || 'vip' };
  return <PayBar {...bar} note={tips01} link={tips02} agreement={agreement} />;
}

import { Icon } from './icon';

const NAMES: Record<number, string> = { 1: 'icon-man', 2: 'icon-woman' };

export const SexIcon = ({ sex = 0, size = 12 }: { sex?: number; size?: number }) =>
  NAMES[sex] ? <Icon name={NAMES[sex]} size={size} /> : null;

// What the shop does for a living.
import type { Ref } from 'react';

import type { FormPlace } from '@/components/form/FormSpot';
import { PickRow } from '@/components/form/PickRow';
import { SelectList } from '@/components/form/SelectList';

import { type IndustryEntry, industryName } from '../shopProfile';
import { SideLabel } from './FieldLabel';

interface Props {
  ref?: Ref<FormPlace>;
  /** The code of the one chosen. */
  industry: string;
  list: readonly IndustryEntry[];
  isRequired?: boolean;
  onPress(): void;
}

const TITLE = '主营类目';

export const IndustryRow = ({ ref, industry, list, isRequired, onPress }: Props) => (
  <PickRow
    ref={ref}
    name={TITLE}
    label={<SideLabel title={TITLE} isRequired={isRequired} />}
    value={industryName(list, industry)}
    placeholder="选择行业类型"
    onPress={onPress}
  />
);

export const pickIndustry = (list: readonly IndustryEntry[], onPick: (code: string) => void) =>
  SelectList.open({
    data: list,
    left: 'name',
    success: (_name, { code }) => onPick(code),
  });

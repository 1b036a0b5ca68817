import type { Ref } from 'react';

import type { FormPlace } from '@/components/form/FormSpot';
import { SelectList } from '@/components/pickers/SelectList';

import { ChoiceRow } from '../form/formRows';
import { type IndustryEntry, industryName } from '../shopProfile';

interface Props {
  ref?: Ref<FormPlace>;
  /** Code of the chosen industry. */
  industry: string;
  list: readonly IndustryEntry[];
  isRequired?: boolean;
  onPress(): void;
}

export const IndustryRow = ({ ref, industry, list, isRequired, onPress }: Props) => (
  <ChoiceRow
    ref={ref}
    label="主营类目"
    isRequired={isRequired}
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

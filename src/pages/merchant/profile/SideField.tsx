// A line to be typed in, behind its name.
import { StyleSheet } from 'react-native';

import { space, tint } from '@/app/look';
import { FormField } from '@/components/form/FormField';
import type { InputProps } from '@/components/form/Input';

import { ROW_HEIGHT, SideLabel } from './FieldLabel';

interface Props extends InputProps {
  label: string;
  isRequired?: boolean;
  note?: string;
}

export const SideField = ({ label, isRequired, note, ...input }: Props) => (
  <FormField
    label={label}
    title={null}
    underline={LINE}
    addonPrefix={<SideLabel title={label} isRequired={isRequired} note={note} />}
    addonPrefixStyle={styles.label}
    input={INPUT}
    {...input}
  />
);

const styles = StyleSheet.create({
  label: { marginRight: space.near },
  row: { minHeight: ROW_HEIGHT, paddingVertical: 2 },
});

const LINE = { inactive: tint.line, width: StyleSheet.hairlineWidth };
const INPUT = { container: styles.row };

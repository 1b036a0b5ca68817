// What the shop says of itself.
import type { Ref } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';

import { space, tint } from '@/app/look';
import { FormField } from '@/components/form/FormField';
import type { InputHandle } from '@/components/form/Input';

import { FormCard } from '../form/cards';
import { FieldLabel } from '../form/FieldLabel';

interface Props {
  ref?: Ref<InputHandle>;
  text: string;
  /** For what is typed: a longer text that is there already stays whole. */
  most?: number;
  isRequired?: boolean;
  onChange(text: string): void;
}

const TITLE = '店铺业务说明或介绍';

export const Introduction = ({ ref, text, most, isRequired, onChange }: Props) => (
  <FormCard>
    <FieldLabel title={TITLE} isRequired={isRequired} />
    <FormField
      ref={ref}
      label={TITLE}
      title={null}
      underline={false}
      placeholder="请输入"
      defaultValue={text}
      maxLength={most && Math.max(most, text.length)}
      inputProps={{ multiline: true, accessibilityLabel: TITLE }}
      inputStyle={styles.text}
      getValue={onChange}
    />
  </FormCard>
);

const styles = StyleSheet.create({
  text: {
    minHeight: 100,
    maxHeight: 240,
    paddingVertical: space.near,
    paddingHorizontal: space.apart,
    borderRadius: 8,
    lineHeight: 22,
    backgroundColor: tint.panel,
    // Phones grow a field with its text; a browser has to be told.
    fieldSizing: 'content',
  } as TextStyle,
});

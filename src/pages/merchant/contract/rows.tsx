// The fields of the steps, on white cards: texts, choices, and pictures to be taken.
import type { ComponentProps, ReactNode, RefObject } from 'react';
import { Pressable, StyleSheet, Text, type TextStyle, View } from 'react-native';

import { space, tint } from '@/app/look';
import { FormField } from '@/components/form/FormField';
import { FormSpot } from '@/components/form/FormSpot';
import type { InputHandle, InputProps } from '@/components/form/Input';
import { PickRow } from '@/components/form/PickRow';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';

import { application } from './application';
import { type DocumentName, DOCUMENTS, type TextName } from './record';
import type { StepForm } from './StepForm';

export const Card = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.rows}>{children}</View>
  </View>
);

const Label = ({ text }: { text: string }) => <Text style={styles.label}>{text}</Text>;

interface TextRowProps extends Pick<InputProps, 'placeholder' | 'type' | 'allowClear'> {
  form: StepForm;
  name: TextName;
  label: string;
  /** May take several lines, so that all of it can be checked. */
  isLong?: boolean;
}

export const TextRow = ({ form, name, label, isLong, ...input }: TextRowProps) => (
  <FormField
    ref={form.place(name) as RefObject<InputHandle | null>}
    label={label}
    title={null}
    addonPrefix={<Label text={label} />}
    addonPrefixStyle={styles.before}
    input={{ container: styles.field, ...(isLong && LONG.input) }}
    underline={UNDERLINE}
    defaultValue={application.record[name]}
    // Keyboards and browsers must not learn the numbers of cards.
    inputProps={{
      accessibilityLabel: label.replace('\n', ''),
      autoComplete: 'off',
      autoCorrect: false,
      spellCheck: false,
      ...(isLong && LONG.inputProps),
    }}
    getValue={(text) => application.set({ [name]: text })}
    {...input}
  />
);

type ChoiceRowProps = Omit<ComponentProps<typeof PickRow>, 'name' | 'label'> & { label: string };

export const ChoiceRow = ({ label, ...row }: ChoiceRowProps) => (
  <PickRow name={label} label={<Label text={label} />} icon="icon-right" {...row} />
);

interface DocumentCellProps {
  form: StepForm;
  name: DocumentName;
  /** Width by height. */
  proportion: number;
  /** Until a picture has been taken. */
  children?: ReactNode;
}

/** Of identity and bank cards. */
export const CARD_PROPORTION = 1.56;

export const DocumentCell = ({ form, name, proportion, children }: DocumentCellProps) => {
  const picture = application.pictures[name];
  const title = DOCUMENTS[name].name;
  return (
    <FormSpot ref={form.place(name)} style={styles.document}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={title}
        style={({ pressed }) => [
          styles.frame,
          { aspectRatio: proportion },
          pressed && styles.pressed,
        ]}
        onPress={() => form.takePicture(name)}
      >
        {picture ? (
          <ImageUri source={{ uri: picture }} resizeMode="stretch" style={styles.picture} />
        ) : (
          (children ?? <Icon name="icon-picture" size={34} color={tint.hint} />)
        )}
        <Text style={styles.strip}>点击上传</Text>
      </Pressable>
      <Text style={styles.title}>{title}</Text>
    </FormSpot>
  );
};

export const Documents = ({ children }: { children: ReactNode }) => (
  <View style={[styles.card, styles.documents]}>{children}</View>
);

const UNDERLINE = { inactive: tint.line, width: StyleSheet.hairlineWidth };
const STRIP = 24;
const ROW = 48;
const LINE = 20;

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.apart,
    paddingHorizontal: space.apart,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: tint.white,
  },
  /** The line below the last row is the card's own edge. */
  rows: { marginBottom: -StyleSheet.hairlineWidth },
  field: { minHeight: ROW },
  long: {
    minHeight: ROW,
    maxHeight: ROW + 3 * LINE,
    paddingVertical: (ROW - LINE) / 2,
    lineHeight: LINE,
    // Phones grow a field with its text; a browser has to be told.
    fieldSizing: 'content',
  } as TextStyle,
  before: { marginRight: space.near },
  label: { width: 92, fontSize: 14, lineHeight: 20, color: tint.ink },
  documents: { flexDirection: 'row', gap: space.apart, paddingVertical: space.apart },
  document: { flex: 1, gap: space.near },
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingBottom: STRIP,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: tint.blank,
  },
  pressed: { opacity: 0.85 },
  picture: StyleSheet.absoluteFill,
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    textAlign: 'center',
    fontSize: 12,
    lineHeight: STRIP,
    color: tint.white,
    backgroundColor: 'rgba(0,0,0,.45)',
  },
  title: { textAlign: 'center', fontSize: 12, lineHeight: 16, color: tint.soft },
});

const LONG = {
  input: { height: true, style: styles.long },
  // Enter goes on to the next field here, too.
  inputProps: { multiline: true, blurOnSubmit: true },
} as const;

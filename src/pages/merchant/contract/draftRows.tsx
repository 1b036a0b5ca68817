// The fields of the contract's steps: texts, choices, and documents to photograph.
import type { ComponentProps, ReactNode, RefObject } from 'react';
import { StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';
import { FormSpot } from '@/components/form/FormSpot';
import type { InputHandle } from '@/components/fields/Input';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';

import { FormCard } from '../form/cards';
import { ChoiceRow, TextRow } from '../form/formRows';
import { application } from './application';
import { type DocumentName, DOCUMENTS, type TextName } from './contractRecord';
import type { StepForm } from './StepForm';

interface DraftRowProps extends Omit<ComponentProps<typeof TextRow>, 'ref'> {
  form: StepForm;
  name: TextName;
}

/** A text field that writes into the application. */
export const DraftRow = ({ form, name, ...row }: DraftRowProps) => (
  <TextRow
    ref={form.place(name) as RefObject<InputHandle | null>}
    defaultValue={application.values[name]}
    inputProps={SECRET}
    getValue={(text) => application.set({ [name]: text })}
    {...row}
  />
);

export const PickerRow = (row: ComponentProps<typeof ChoiceRow>) => (
  <ChoiceRow icon="icon-right" {...row} />
);

interface DocumentCellProps {
  form: StepForm;
  name: DocumentName;
  /** Width ÷ height. */
  proportion: number;
  /** Shown until a picture has been taken. */
  children?: ReactNode;
}

/** Width ÷ height of identity and bank cards. */
export const CARD_PROPORTION = 1.56;

export const DocumentCell = ({ form, name, proportion, children }: DocumentCellProps) => {
  const picture = application.pictures[name];
  const title = DOCUMENTS[name].name;
  return (
    <FormSpot ref={form.place(name)} style={styles.document}>
      <Touch
        accessibilityLabel={title}
        style={[styles.frame, { aspectRatio: proportion }]}
        onPress={() => form.takePicture(name)}
      >
        {picture ? (
          <ImageUri source={{ uri: picture }} resizeMode="stretch" style={styles.picture} />
        ) : (
          (children ?? <Icon name="icon-picture" size={34} color={tint.hint} />)
        )}
        <Text style={styles.strip}>点击上传</Text>
      </Touch>
      <Text style={styles.title}>{title}</Text>
    </FormSpot>
  );
};

export const Documents = ({ children }: { children: ReactNode }) => (
  <FormCard style={styles.documents}>{children}</FormCard>
);

/** Keyboards and browsers must not learn the numbers of cards. */
const SECRET = { autoComplete: 'off', autoCorrect: false, spellCheck: false } as const;
const STRIP = 24;

const styles = StyleSheet.create({
  documents: { flexDirection: 'row', gap: space.apart },
  document: { flex: 1, gap: space.near },
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingBottom: STRIP,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: tint.blank,
  },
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

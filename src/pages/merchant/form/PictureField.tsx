// A form field for several pictures.
import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';
import { type FormPlace, FormSpot } from '@/components/form/FormSpot';
import { ImageSelect, type ImageSelectHandle } from '@/components/media/ImageSelect';
import { CELL_SPACE } from '@/components/media/PickTile';
import { useWindowSize } from '@/platform/layout/window';

import { CARD_PADDING, FormCard } from './cards';
import { FieldLabel } from './FieldLabel';
import { PICTURE_SIZE } from './uploadPicture';

export interface PictureFieldHandle extends FormPlace {
  /** Uploads the new pictures and returns the addresses of all; null if an upload failed. */
  store(): Promise<string[] | null>;
}

interface Props {
  ref?: Ref<PictureFieldHandle>;
  title: string;
  /** Shown behind the title. */
  note: string;
  isRequired?: boolean;
  /** Initial pictures. */
  pictures: readonly string[];
  onChange(pictures: string[]): void;
}

const SIDES = 2 * (space.apart + CARD_PADDING - CELL_SPACE);

export function PictureField({ ref, title, note, isRequired, pictures, onChange }: Props) {
  const { width } = useWindowSize();
  const [known] = useState(pictures);
  const place = useRef<FormPlace>(null);
  const grid = useRef<ImageSelectHandle>(null);
  useLayoutEffect(() => grid.current!.setList(known), [known]);

  useImperativeHandle(ref, () => ({
    focus: () => place.current!.focus(),
    store: () => new Promise((resolve) => grid.current!.upload(resolve, () => resolve(null))),
  }));

  return (
    <FormSpot ref={place}>
      <FormCard>
        <FieldLabel title={title} isRequired={isRequired}>
          {note}
        </FieldLabel>
        <View style={styles.grid}>
          <ImageSelect
            ref={grid}
            path="store"
            resizeMode="cover"
            boxWidth={width - SIDES}
            picker={PICTURE_SIZE}
            update={(list) => onChange(list.map(({ uri }) => uri))}
          />
        </View>
      </FormCard>
    </FormSpot>
  );
}

/** The margin is negative, so that the pictures themselves are aligned with the title, not the gaps around them. */
const styles = StyleSheet.create({ grid: { marginHorizontal: -CELL_SPACE } });

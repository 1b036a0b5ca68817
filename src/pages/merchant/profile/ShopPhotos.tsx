// The photos of a shop in a street.
import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';
import { type FormPlace, FormSpot } from '@/components/form/FormSpot';
import { ImageSelect, type ImageSelectHandle } from '@/components/media/ImageSelect';
import { CELL_SPACE } from '@/components/media/PickTile';
import { useWindowSize } from '@/platform/layout/window';

import { CARD_PADDING, FormCard } from '../form/cards';
import { FieldLabel } from '../form/FieldLabel';
import { PICTURE_SIZE } from './uploadPicture';

export interface ShopPhotosHandle {
  /** Sends what is new and gives the addresses of all. Null: the user has been told what to mend. */
  store(): Promise<string[] | null>;
}

interface Props {
  ref?: Ref<ShopPhotosHandle>;
  /** Those that it begins with. */
  photos: readonly string[];
  isRequired?: boolean;
  onChange(photos: string[]): void;
}

const LEAST = 2;
const SIDES = 2 * (space.apart + CARD_PADDING - CELL_SPACE);

export function ShopPhotos({ ref, photos, isRequired, onChange }: Props) {
  const { width } = useWindowSize();
  const [known] = useState(photos);
  const place = useRef<FormPlace>(null);
  const grid = useRef<ImageSelectHandle>(null);
  useLayoutEffect(() => grid.current!.setList(known), [known]);

  useImperativeHandle(ref, () => ({
    async store() {
      const fail = (warning: string) => {
        place.current!.focus();
        if (warning) GOD.fn.msg(warning, 'warning');
        return null;
      };
      if (grid.current!.getLength() < LEAST) return fail('请至少上传两张店铺图片');
      const stored = await new Promise<string[] | null>((resolve) =>
        grid.current!.upload(resolve, () => resolve(null)),
      );
      // The grid has told of those that did not arrive.
      if (!stored) return fail('');
      return stored.length < LEAST ? fail('图上传失败，请重试') : stored;
    },
  }));

  return (
    <FormSpot ref={place}>
      <FormCard>
        <FieldLabel title="店铺实景图片" isRequired={isRequired}>
          （2-9张，第一张为封面）
        </FieldLabel>
        <View style={styles.grid}>
          <ImageSelect
            ref={grid}
            path="store"
            resizeMode="cover"
            boxWidth={width - SIDES}
            picker={PICTURE_SIZE}
            update={(pictures) => onChange(pictures.map(({ uri }) => uri))}
          />
        </View>
      </FormCard>
    </FormSpot>
  );
}

/** The pictures begin below the title, not the space around them. */
const styles = StyleSheet.create({ grid: { marginHorizontal: -CELL_SPACE } });

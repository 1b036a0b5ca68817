// The photos of a shop in a street.
import { type Ref, useImperativeHandle, useRef } from 'react';

import { PictureField, type PictureFieldHandle } from '../form/PictureField';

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

export function ShopPhotos({ ref, photos, isRequired, onChange }: Props) {
  const field = useRef<PictureFieldHandle>(null);
  const count = useRef(photos.length);
  useImperativeHandle(ref, () => ({
    async store() {
      const hasEnough = count.current >= LEAST;
      // The grid tells of those that did not arrive.
      const stored = hasEnough ? await field.current!.store() : null;
      if (!stored) field.current!.focus();
      if (!hasEnough) GOD.fn.msg('请至少上传两张店铺图片', 'warning');
      return stored;
    },
  }));
  return (
    <PictureField
      ref={field}
      title="店铺实景图片"
      note="（2-9张，第一张为封面）"
      isRequired={isRequired}
      pictures={photos}
      onChange={(list) => {
        count.current = list.length;
        onChange(list);
      }}
    />
  );
}

// The photos of a physical shop.
import { type Ref, useImperativeHandle, useRef } from 'react';

import { PictureField, type PictureFieldHandle } from '../form/PictureField';

export interface ShopPhotosHandle {
  /** Uploads the new photos and returns the addresses of all; null after a failure, which is already reported. */
  store(): Promise<string[] | null>;
}

interface Props {
  ref?: Ref<ShopPhotosHandle>;
  /** Initial photos. */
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
      // The field reports failed uploads itself.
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

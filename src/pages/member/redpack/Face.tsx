import { ImageUri } from '@/components/media/ImageUri';

/** A round portrait. */
export const Face = ({ url, size, logo }: { url: string; size: number; logo?: number }) => (
  <ImageUri
    source={{ uri: GOD.fn.thumb(url, 100) }}
    style={{ width: size, height: size }}
    radius={size / 2}
    bgSize={logo}
  />
);

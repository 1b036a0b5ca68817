// A grid in which the user adds, previews, replaces and removes pictures. `upload` of its ref uploads the new ones.
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { space, tint } from '@/app/look';
import { useWindowSize } from '@/platform/layout/window';
import type { PictureProps } from '@/platform/pictures/pictureTypes';
import type { PickerOptions } from '@/platform/pictures/pickerTypes';

import { Icon } from '../icon';
import { ActionSheet } from '../popup/ActionSheet';
import { Confirm } from '../popup/Confirm';
import { Touch } from '../Touch';
import { ImageUri } from './ImageUri';
import { ImageZoomViewer } from './ImageZoomViewer';
import { CELL_SPACE, PickTile } from './PickTile';
import { type PickedImage, RNImagePicker } from './RNImagePicker';
import { uploadFiles } from './uploadFiles';

export interface GridPicture {
  /** Path of the local file; after the upload, its address on the server. */
  uri: string;
  /** The address that the grid shows. */
  source: string;
  width?: number;
  height?: number;
  type?: string;
  /** Not uploaded yet. */
  isUpload: boolean;
}

export interface ImageSelectHandle {
  /** Shows pictures that are already on the server. */
  setList(urls: unknown): void;
  getLength(): number;
  /** Uploads the new pictures. `ok` is called only if all are stored, with all addresses in the order of the grid. */
  upload(ok?: (addresses: string[]) => unknown, fail?: (addresses: []) => unknown): void;
}

export interface ImageSelectProps {
  ref?: Ref<ImageSelectHandle>;
  /** Folder in the object store. */
  path: string;
  maxLen?: number;
  boxWidth?: number;
  itemSize?: number;
  /** Width of the thumbnails; 0 shows the pictures themselves. */
  thumb?: number;
  btnTitle?: string;
  picker?: PickerOptions;
  update?: (pictures: readonly GridPicture[]) => unknown;
  resizeMode?: PictureProps['resizeMode'];
  itemStyle?: StyleProp<ViewStyle>;
  itemText?: StyleProp<TextStyle>;
  selItemStyle?: StyleProp<ViewStyle>;
}

const LONG_PRESS = 250;

const toGridPicture = ({ uri, width, height, type }: PickedImage): GridPicture => ({
  uri,
  source: uri,
  width,
  height,
  type,
  isUpload: true,
});

export function ImageSelect(props: ImageSelectProps) {
  const { width } = useWindowSize();
  const { path, boxWidth = width - 20, itemSize = boxWidth / 3, thumb = 150 } = props;
  const { resizeMode = 'contain', btnTitle = '添加图片', picker, update } = props;
  const maxLen = useRef(props.maxLen ?? 9).current;
  const [pictures, setPictures] = useState<readonly GridPicture[]>([]);
  /** For callers that read the pictures before the next render. */
  const latest = useRef(pictures);

  const change = (next: readonly GridPicture[]) => {
    latest.current = next;
    setPictures(next);
    update?.(next);
  };

  /** Replaces the picture at `position`, or adds pictures. */
  const pick = (position?: number) => {
    const onPicked = (first: PickedImage, ok: boolean, all: PickedImage[]) => {
      if (!ok) return;
      const list = latest.current.slice(0, maxLen);
      change(
        position === undefined
          ? [...list, ...all.map(toGridPicture)].slice(0, maxLen)
          : list.map((old, place) => (place === position ? toGridPicture(first) : old)),
      );
    };
    const selectionLimit = position === undefined ? maxLen - latest.current.length : 1;
    RNImagePicker.open(onPicked, { selectionLimit, ...picker });
  };
  const remove = (position: number) =>
    change(latest.current.filter((_, place) => place !== position).slice(0, maxLen));

  async function upload(ok?: (addresses: string[]) => unknown, fail?: (addresses: []) => unknown) {
    const fresh = latest.current.filter(({ uri, isUpload }) => uri && isUpload);
    if (fresh.length) {
      const entries = fresh.map(({ uri, ...entry }) => ({ ...entry, file: uri }));
      const answer = await uploadFiles(entries, { path, isOSS: true });
      const stored = new Map(answer?.data.map(({ index, src }) => [fresh[index], src]));
      latest.current = latest.current.map((picture) => {
        const address = stored.get(picture);
        return address ? { ...picture, uri: address, isUpload: false } : picture;
      });
      setPictures(latest.current);
    }
    // Fail if a picture is missing: the screen would send an incomplete post without noticing.
    if (latest.current.some(({ uri, isUpload }) => uri && isUpload)) {
      GOD.fn.msg('lang.system.upload_text1', 'error');
      fail?.([]);
      return;
    }
    ok?.(latest.current.map(({ uri }) => uri).filter(Boolean));
  }

  useImperativeHandle(props.ref, () => ({
    setList(urls) {
      const isList = Array.isArray(urls);
      const list = isList ? urls.map((uri) => ({ uri, source: uri, isUpload: false })) : null;
      change(list ?? latest.current);
    },
    getLength: () => latest.current.length,
    upload: (ok, fail) => void upload(ok, fail),
  }));

  const preview = (position: number) => {
    const sources = latest.current.map(({ source }) => source);
    ImageZoomViewer.show(sources, position);
  };
  const offer = (position: number) =>
    ActionSheet.show(null, [
      { title: '重新上传', onPress: () => pick(position) },
      { title: '移除', onPress: () => remove(position) },
      { title: '取消' },
    ]);
  // Whole px: with fractions, phones may move the last picture of a row to the next row.
  const side = Math.floor(itemSize);
  const cell = { width: side, height: side };
  return (
    <View style={[styles.grid, { width: boxWidth }]}>
      {pictures.slice(0, maxLen).map(({ source }, position) => (
        <View key={`${position} ${source}`} style={[styles.cell, cell]}>
          <Touch
            accessibilityLabel={`图片${position + 1}`}
            style={[styles.frame, props.selItemStyle]}
            delayLongPress={LONG_PRESS}
            onPress={() => preview(position)}
            onLongPress={() => offer(position)}
          >
            <ImageUri
              source={{ uri: source }}
              thumb={thumb}
              resizeMode={resizeMode}
              style={styles.picture}
              bgSize={side * 0.4}
            />
          </Touch>
          <Touch
            accessibilityLabel="移除"
            style={styles.close}
            onPress={() => void Confirm.open('移除该图片？', () => remove(position))}
          >
            <Icon name="icon-df-close1" size={16} color={['rgba(0,0,0,.35)', tint.white]} />
          </Touch>
        </View>
      ))}
      {pictures.length < maxLen && (
        <PickTile
          title={btnTitle}
          icon="icon-df-picture"
          size={side}
          style={props.itemStyle}
          textStyle={props.itemText}
          onPress={() => pick()}
        />
      )}
      {pictures.length > 0 && <Text style={styles.hint}>长按图片移除</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { padding: CELL_SPACE },
  frame: {
    flex: 1,
    borderRadius: 8,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(0,0,0,.05)',
    overflow: 'hidden',
    backgroundColor: tint.white,
  },
  picture: { flex: 1 },
  close: {
    position: 'absolute',
    top: CELL_SPACE,
    right: CELL_SPACE,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
  hint: {
    width: '100%',
    paddingTop: space.near,
    textAlign: 'center',
    fontSize: 10,
    color: tint.hint,
  },
});

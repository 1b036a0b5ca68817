// What each step does with its part of the application: checks it, uploads its pictures, and saves it.
import { type Component, createRef, type RefObject } from 'react';

import type { ScreenProps } from '@/app/screen';
import { Http } from '@/app/server/Http';
import { findFault } from '@/components/form/findFault';
import type { FormPlace } from '@/components/form/FormSpot';
import { type PickedImage, RNImagePicker } from '@/components/media/RNImagePicker';
import { uploadFiles } from '@/components/media/uploadFiles';
import { keyboard } from '@/platform/keyboard/keyboard';
import { read } from '@/utils/shape';

import { application, type SaveStep } from './application';
import { type ContractDraft, type DocumentName, DOCUMENTS } from './contractRecord';

/** All these values are required. If one is missing, the warning is shown and the form scrolls to the first name. */
export type Need = readonly [warning: string, ...names: (keyof ContractDraft)[]];

type Place = RefObject<FormPlace | null>;

const SIZE = { maxWidth: 1500, maxHeight: 1500 };

export class StepForm {
  private readonly places: Partial<Record<keyof ContractDraft, Place>> = {};

  constructor(private readonly screen: Component<ScreenProps>) {}

  /** For the `ref` of a field. */
  place(name: keyof ContractDraft): Place {
    return (this.places[name] ??= createRef<FormPlace>());
  }

  /** Returns true if the step is complete and saved, and the user is still on its page. */
  async save(step: SaveStep, needs: readonly Need[]) {
    const { navigation } = this.screen.props;
    if (!navigation.isFocused()) return false;
    const hasFault = findFault(
      needs.map(([warning, ...names]) => [
        names.every((name) => application.values[name] !== ''),
        warning,
        this.place(names[0]!),
      ]),
    );
    if (hasFault) return false;
    keyboard.dismiss();
    return (await application.save(step)) && navigation.isFocused();
  }

  takePicture(name: DocumentName) {
    RNImagePicker.open((picture, isPicked) => void this.send(name, picture, isPicked), SIZE);
  }

  private async send(name: DocumentName, picture: PickedImage, isPicked: boolean) {
    const id = isPicked && (await upload(name, picture));
    if (!id) {
      GOD.fn.msg('上传失败，重新上传', 'error');
      return;
    }
    application.pictures = { ...application.pictures, [name]: picture.file };
    application.choose(this.screen, { [name]: id });
  }
}

/** Returns the server's id of the picture, "" after a failure. */
async function upload(name: DocumentName, picture: PickedImage) {
  const settings = { alias: '@huifu_upload_file', fields: DOCUMENTS[name] } as const;
  const answer = await uploadFiles(picture, { isOSS: false }, settings);
  if (answer?.code !== Http.CODE.successCode) return '';
  return read(answer.data, { file_id: '' }).file_id;
}

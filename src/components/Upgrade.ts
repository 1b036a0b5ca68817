// Asks the server for a newer version of the app and offers it. The server alone decides whether there is one and
// whether the user may do without it.
import { createElement } from 'react';

import { type Answer, Http } from '@/app/server/Http';
import { installPackage } from '@/platform/system/installPackage';
import { anyParams } from '@/utils/path';
import { formatDate } from '@/utils/time';

import { FSUtils } from './media/FSUtils';
import { RNPermissions } from './media/RNPermissions';
import { Popup } from './popup/Popup';
import type { UpgradeView } from './UpgradeView';

const noVersion = {
  /** Address of the package for Android. */
  android: '',
  /** Address in the store for iOS. */
  ios: '',
  appName: 'APP',
  version: '',
  /** What is new. */
  content: '',
  /** A line that leads to the download page. */
  app_tips: '',
  /** The download page. */
  webHost: '',
  update: false,
  force: false,
  /** The user asked for the check. */
  checked: false,
};

export type VersionInfo = typeof noVersion;

export interface UpgradeOptions {
  /** Tells a user who asked that there is nothing new. */
  toast?: boolean;
  /** Gets each answer first; true ends the check there. */
  callback?: (info: VersionInfo) => unknown;
}

const NO_RECORD = 6000;
const UP_TO_DATE = '当前已是最新版本';

/** Packages come over a line that nobody can change; a server on this very device needs none. */
const isSafe = (url: string) => /^(https:\/\/|http:\/\/(127\.0\.0\.1|localhost)[:/])/i.test(url);

function readVersion(answer: Answer, checked: boolean): VersionInfo {
  const text = (name: string, fallback = '') =>
    String(anyParams<unknown>(answer, `data.0.${name}`, fallback));
  return {
    android: text('android'),
    ios: text('ios'),
    appName: text('appName', noVersion.appName),
    version: text('version'),
    content: text('content'),
    app_tips: text('app_tips'),
    webHost: text('app_url'),
    update: Number(text('isUpdate')) === 1,
    force: Number(text('isForce')) === 1,
    checked,
  };
}

export class Upgrade extends Popup {
  static info = noVersion;
  static viewer: UpgradeView | null = null;
  /** Where the downloaded package lies. */
  static path = '';
  private static closeCallback: (() => void) | null = null;

  static async open(
    checked = false,
    onUpdate: ((force: boolean) => void) | null = null,
    closeCallback: (() => void) | null = null,
    { toast = true, callback }: UpgradeOptions = {},
  ) {
    await Http.post('@update_version', {}, async (answer) => {
      if (answer.code !== NO_RECORD) {
        Upgrade.info = readVersion(answer, checked);
        if (callback?.(Upgrade.info)) return;
      }
      GOD.fn.loading.hide();
      const hasUpdate = answer.code !== NO_RECORD && Upgrade.info.update;
      if (hasUpdate) {
        onUpdate?.(Upgrade.info.force);
        if (await Upgrade.showView()) Upgrade.closeCallback = closeCallback;
      } else if (checked && toast) {
        const isAnswered = answer.code === Http.CODE.successCode;
        GOD.fn.msg((!isAnswered && answer.msg) || UP_TO_DATE, 'info');
      }
    });
  }

  /** Gives the popup's key, or false while it is shown already. */
  static async showView() {
    const { UpgradeView: View } = await import('./UpgradeView');
    const { info } = Upgrade;
    return Upgrade.present({
      kind: 'popup',
      onCloseRequest: () => info.checked && Upgrade.close(),
      content: createElement(View, {
        info,
        ref: (view: UpgradeView | null) => {
          Upgrade.viewer = view;
        },
      }),
    });
  }

  /** For Android: fetches the package and starts its installation. */
  static async download(started?: () => void) {
    const { android, appName, version } = Upgrade.info;
    const { toast } = GOD.fn;
    try {
      const tips = 'lang.system.upgrade.upgrade_9';
      await RNPermissions.check(['album'], [], { toast: true, tips });
      if (!isSafe(android)) throw new Error('unsafe address');
      started?.();
      toast('lang.system.upgrade.upgrade_8');
      const time = formatDate(new Date(), 'MMDDHHmmss');
      const fileName = `${appName}-${version}-${time}.apk`.replace(/[\\/]/g, '');
      Upgrade.path = await FSUtils.downloadFile(android, FSUtils.getCacheDir(fileName));
      Upgrade.viewer?.status(2);
      await Upgrade.install();
    } catch {
      toast('lang.system.upgrade.upgrade_7');
      Upgrade.viewer?.status(0);
    }
  }

  static install() {
    return installPackage(Upgrade.path);
  }

  static override close() {
    super.close();
    const { closeCallback } = Upgrade;
    Upgrade.closeCallback = null;
    closeCallback?.();
  }
}

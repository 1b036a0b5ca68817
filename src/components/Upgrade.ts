// Asks the server for a newer version of the app and offers it to the user. The server alone decides whether there is
// one, and whether the user must install it.
import { createElement } from 'react';

import { readRecord, refusalOf } from '@/app/server/ask';
import { type Answer, Http } from '@/app/server/Http';
import { secureAddress } from '@/platform/network/secureAddress';
import { downloadPackage, installPackage } from '@/platform/system/appPackage';
import { forgive } from '@/platform/system/faults';
import { formatDate } from '@/utils/time';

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
  /** Text of the link to the download page. */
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
  /** Shows a toast if the user asked for the check and the app is up to date. */
  toast?: boolean;
  /** Called with the version before anything is shown; true ends the check. */
  callback?: (info: VersionInfo) => unknown;
}

const NO_RECORD = 6000;
const UP_TO_DATE = '当前已是最新版本';

/** Packages are loaded by https only, so that nobody can replace them. A server on this device may use http. */
const isSafe = (url: string) => /^(https:\/\/|http:\/\/(127\.0\.0\.1|localhost)[:/])/i.test(url);

const versionRecord = {
  android: '',
  ios: '',
  appName: noVersion.appName,
  version: '',
  content: '',
  app_tips: '',
  app_url: '',
  isUpdate: 0,
  isForce: 0,
} as const;

function readVersion(answer: Answer, checked: boolean): VersionInfo {
  const { app_url, isUpdate, isForce, ...texts } = readRecord(answer, versionRecord);
  return { ...texts, webHost: app_url, update: isUpdate === 1, force: isForce === 1, checked };
}

function showFailure(fault: unknown) {
  forgive('upgrade')(fault);
  GOD.fn.toast('lang.system.upgrade.upgrade_7');
}

export class Upgrade extends Popup {
  static info = noVersion;
  static viewer: UpgradeView | null = null;
  /** Path or address of the downloaded package. */
  static path = '';
  private static isLoading = false;
  private static closeCallback: (() => void) | null = null;

  static async open(
    checked = false,
    onUpdate: ((force: boolean) => void) | null = null,
    closeCallback: (() => void) | null = null,
    { toast = true, callback }: UpgradeOptions = {},
  ) {
    // Only a check that the user asked for shows a spinner, and a message if the server does not answer.
    const isAsked = checked && !callback;
    const wait = isAsked ? GOD.fn.loading.wait() : null;
    const { data: answer } = await Http.post('@update_version', {}, null, {
      showsFailure: isAsked,
      config: { isRepeatable: true },
    });
    wait?.end();
    if (answer.code === null) return;

    const isCurrent = answer.code === NO_RECORD;
    if (!isCurrent) {
      Upgrade.info = readVersion(answer, checked);
      if (callback?.(Upgrade.info)) return;
    }
    if (!isCurrent && Upgrade.info.update) {
      onUpdate?.(Upgrade.info.force);
      if (await Upgrade.showView()) Upgrade.closeCallback = closeCallback;
    } else if (checked && toast) {
      const isRefused = !isCurrent && answer.code !== Http.CODE.successCode;
      GOD.fn.msg(isRefused ? refusalOf(answer) : UP_TO_DATE, isRefused ? 'error' : 'info');
    }
  }

  /** Returns the popup's key, or false if the popup is already open. */
  static async showView() {
    const { UpgradeView: View } = await import('./UpgradeView');
    const { info } = Upgrade;
    return Upgrade.present({
      kind: 'popup',
      style: { width: '80%' },
      // A forced update stays on the screen after a sign-out too.
      isLasting: info.force && !info.checked,
      onCloseRequest: () => info.checked && Upgrade.close(),
      content: createElement(View, {
        info,
        ref: (view: UpgradeView | null) => {
          Upgrade.viewer = view;
        },
      }),
    });
  }

  /** For Android: downloads the package and starts its installation. Calls `started` when the download begins. */
  static async download(started?: () => void) {
    const { android, appName, version } = Upgrade.info;
    const url = secureAddress(android);
    Upgrade.viewer?.status(1);
    // The user has closed the popup during the download, and opened it again.
    if (Upgrade.isLoading) return;
    Upgrade.isLoading = true;
    try {
      const tips = 'lang.system.upgrade.upgrade_9';
      await RNPermissions.check(['album'], [], { toast: true, tips });
      if (!isSafe(url)) throw new Error('unsafe address');
      started?.();
      GOD.fn.toast('lang.system.upgrade.upgrade_8');
      const time = formatDate(new Date(), 'MMDDHHmmss');
      Upgrade.path = await downloadPackage({
        url,
        version,
        fileName: `${appName}-${version}-${time}.apk`.replace(/[\\/:*?"<>|#%]/g, ''),
        description: GOD.fn.lang('system.upgrade.upgrade_1'),
      });
    } catch (fault) {
      showFailure(fault);
      Upgrade.viewer?.status(0);
      return;
    } finally {
      Upgrade.isLoading = false;
    }
    Upgrade.viewer?.status(2);
    await Upgrade.install();
  }

  /** The package is kept, so that the user can try again. */
  static async install() {
    await installPackage(Upgrade.path).catch(showFailure);
  }

  static override close() {
    super.close();
    const { closeCallback } = Upgrade;
    Upgrade.closeCallback = null;
    closeCallback?.();
  }
}

// The human-verification check as a popup.
import { createRef } from 'react';
import { StyleSheet } from 'react-native';

import { ownedByUser } from '@/app/session/ownership';
import { keyboard } from '@/platform/keyboard/keyboard';

import { Popup } from '../popup/Popup';
import { fetchCheckPage, type MachineCallbackOptions } from './checkPage';
import { MachineView, type Refusal } from './MachineView';

export class Machine extends Popup {
  /** False while the check is opening, so that a double tap opens only one. */
  static isOpenStatus = true;
  private static readonly view = createRef<MachineView>();

  static get machineViewRef() {
    return Machine.view.current;
  }

  /** `callback` may be called several times, until the caller closes the check. */
  static open(
    callback: (result: MachineCallbackOptions) => Promise<unknown>,
    { close }: { close?: () => void } = {},
  ): false | undefined {
    keyboard.dismiss();
    if (!Machine.isOpenStatus) return false;
    Machine.isOpenStatus = false;
    void Machine.show(callback, close);
    return undefined;
  }

  private static async show(
    callback: (result: MachineCallbackOptions) => Promise<unknown>,
    onClosed?: () => void,
  ) {
    const wait = GOD.fn.loading.wait();
    const page = await fetchCheckPage();
    wait.end();
    if (!page.robot_url) {
      GOD.fn.msg('lang.system.machine.t4', 'error');
      Machine.isOpenStatus = true;
      return;
    }
    super.close();
    Machine.present({
      kind: 'popup',
      style: styles.card,
      content: (
        <MachineView
          ref={Machine.view}
          {...page}
          autoStart
          callback={callback}
          close={() => Machine.close()}
        />
      ),
      onShown() {
        Machine.isOpenStatus = true;
      },
      onHidden() {
        // The next check may already be opening while the old one disappears.
        if (!Machine.isOpen) Machine.isOpenStatus = true;
        onClosed?.();
      },
    });
  }

  static override close() {
    super.close();
    Machine.isOpenStatus = true;
  }

  static reset(refusal?: Refusal) {
    Machine.machineViewRef?.reset(refusal);
  }

  static refresh() {
    void Machine.machineViewRef?.refresh();
  }
}

// After a sign-out the request for the check's page never ends, and no other check could be opened.
ownedByUser({ reset: () => (Machine.isOpenStatus = true) });

const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    marginHorizontal: 10,
    borderRadius: 10,
    backgroundColor: '#1F2026',
  },
});

// The human-verification check in a card of its own.
import { createRef } from 'react';
import { StyleSheet } from 'react-native';

import { ownedByUser } from '@/app/session/ownership';
import { keyboard } from '@/platform/keyboard/keyboard';

import { Popup } from '../popup/Popup';
import { fetchCheckPage, type MachineCallbackOptions } from './checkPage';
import { MachineView, type Refusal } from './MachineView';

export class Machine extends Popup {
  /** False from the press that opens the check until it has appeared: a double tap opens one. */
  static isOpenStatus = true;
  private static readonly view = createRef<MachineView>();

  static get machineViewRef() {
    return Machine.view.current;
  }

  /** The callback may run several times, until the caller closes the check. */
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
        // The end of an old check says nothing of the one that is appearing.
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

// The check's page may be under way.
ownedByUser({ reset: () => (Machine.isOpenStatus = true) });

const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    marginHorizontal: 10,
    borderRadius: 10,
    backgroundColor: '#1F2026',
  },
});

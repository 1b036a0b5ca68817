// An error while one layer renders closes only that layer.
import { Component, type ReactNode } from 'react';

import { reportFault } from '../system/faults';

interface Props {
  children: ReactNode;
  onFault(): void;
}

export class Fence extends Component<Props, { isBroken: boolean }> {
  static getDerivedStateFromError = () => ({ isBroken: true });

  override state = { isBroken: false };

  override componentDidCatch(fault: unknown) {
    reportFault(fault, 'layer');
    this.props.onFault();
  }

  override render() {
    return this.state.isBroken ? null : this.props.children;
  }
}

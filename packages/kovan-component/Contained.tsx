import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { Component, type ReactNode } from 'react';

/** What can't be drawn is missing, and takes nothing else with it. */
export class Contained extends Component<{ children: ReactNode; silent?: boolean }, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch({ message, stack }: Error) {
    rootStore.dev?.add('overlay', { message, stack });
    if (!this.props.silent) toastInfo('打开失败，请稍后再试~');
  }

  override render() {
    return this.state.failed ? null : this.props.children;
  }
}

import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { Component, type ReactNode } from 'react';

interface ContainedProps {
  children: ReactNode;
  /** Stands in the place of what can't be drawn, and no toast tells of it. */
  instead?: ReactNode;
}

/** What can't be drawn is missing, and takes nothing else with it. */
export class Contained extends Component<ContainedProps, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch({ message, stack }: Error) {
    rootStore.dev?.add('overlay', { message, stack });
    if (!this.props.instead) toastInfo('打开失败，请稍后再试~');
  }

  override render() {
    return this.state.failed ? this.props.instead : this.props.children;
  }
}

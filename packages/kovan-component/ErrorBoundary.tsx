import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { Component, type ReactNode } from 'react';

interface ErrorBoundaryProps {
  children: ReactNode;
  /** Shown in place of content that fails to render. Without it, a toast reports the failure. */
  fallback?: ReactNode;
}

/** Leaves out content that fails to render, so that the rest of the screen still works. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch({ message, stack }: Error) {
    rootStore.dev?.add('overlay', { message, stack });
    if (!this.props.fallback) toastInfo('打开失败，请稍后再试~');
  }

  override render() {
    return this.state.failed ? this.props.fallback : this.props.children;
  }
}

import { lazy, type ScreenImport } from 'kovan-state/lazy';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import type { ComponentType } from 'react';
import { FocusLoadingView } from '@/components/screen/FocusLoadingView';
import { PageBoundary } from '@/components/screen/PageBoundary';

const withStores = (importScreen: ScreenImport) =>
  lazy(() => rootStore.boot.loadStores('all').then(importScreen));

/**
 * A tab that the home screen doesn't wait for. The content has its own bundle and is rendered when the tab is
 * first shown.
 */
const LazyTab = ({ navigation, Content }: ScreenProps & { Content: ComponentType }) => (
  <FocusLoadingView>
    <PageBoundary navigation={navigation}>
      <Content />
    </PageBoundary>
  </FocusLoadingView>
);

export const HomeAI = withStores(() => import('./ai/HomeAI'));
export const AITab = (screen: ScreenProps) => <LazyTab {...screen} Content={HomeAI} />;

export const StadiumManager = withStores(() => import('./manage/StadiumManager'));
export const ManagementTab = (screen: ScreenProps) => <LazyTab {...screen} Content={StadiumManager} />;

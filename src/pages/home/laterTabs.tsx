import { type Fetch, lazy } from 'kovan-state/lazy';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import type { ComponentType } from 'react';
import { FocusLoadingView } from '@/components/screen/FocusLoadingView';
import { PageBoundary } from '@/components/screen/PageBoundary';

const withStores = (fetch: Fetch) => lazy(() => rootStore.boot.loadStores('all').then(fetch));

/** A tab that the home doesn't wait for: a bundle of its own, made when it is first shown. */
const LaterTab = ({ navigation, Content }: ScreenProps & { Content: ComponentType }) => (
  <FocusLoadingView>
    <PageBoundary navigation={navigation}>
      <Content />
    </PageBoundary>
  </FocusLoadingView>
);

export const HomeAI = withStores(() => import('./ai/HomeAI'));
export const AITab = (screen: ScreenProps) => <LaterTab {...screen} Content={HomeAI} />;

export const StadiumManager = withStores(() => import('./manage/StadiumManager'));
export const ManagementTab = (screen: ScreenProps) => <LaterTab {...screen} Content={StadiumManager} />;

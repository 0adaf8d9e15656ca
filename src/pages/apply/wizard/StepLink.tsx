import { SafeView } from 'kovan-component/SafeView';
import { Loading } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { useEffect } from 'react';
import {
  APPLY_AGREE_PAGE,
  BUSINESS_INFO_PAGE,
  BUSINESS_QUALIFICATION_PAGE,
  STADIUM_INFO_PAGE,
} from '@/stores/apply/pages';

const pages: Record<string, number> = {
  ApplyStadiumInfoPage: STADIUM_INFO_PAGE,
  ApplyBusinessPage: BUSINESS_INFO_PAGE,
  ApplyQualificationPage: BUSINESS_QUALIFICATION_PAGE,
  ApplyAgreePage: APPLY_AGREE_PAGE,
};

/** Screen for a link to one step of the application form: opens the wizard at that step. */
export default function StepLink(screen: ScreenProps) {
  const params = { selectedPage: pages[screen.route.name ?? ''], ...getParams(screen) };
  // biome-ignore lint/correctness/useExhaustiveDependencies: redirects only once
  useEffect(() => rootStore.nav.replace('ApplyIndexPage', params), []);
  return (
    <SafeView>
      <Loading />
    </SafeView>
  );
}

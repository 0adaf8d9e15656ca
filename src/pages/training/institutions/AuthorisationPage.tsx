import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { Empty, LoadingOrError } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, trackScreen } from 'kovan-state/scope';
import { toastSuccess } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { log } from 'kovan-util/actionLog';
import { useState } from 'react';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { PosterStrip } from '@/pages/marketing/posters/PosterStrip';
import { trainService } from '@/stores/training/trainService';

const loadingText = '海报生成中...';

/** Loads an institution's posters. Without an `id` there are none. */
async function postersFor(id?: number) {
  const { data } = id ? await trainService.getPosters(currentScope().venue, id) : { data: null };
  return { data: data?.map((poster) => ({ ...poster, poster_id: poster.id })) ?? [] };
}

/**
 * Opens the list of institutions. Sharing and going back both lead there, wherever this page was opened from.
 */
function goToInstitutions() {
  const { nav } = rootStore;
  const to = 'StadiumTrainManageIndexPage';
  if (nav.containRouter(to)) nav.navigate(to);
  else nav.replace(to);
}

function share(picture: string) {
  const { file, share } = rootStore;
  log({ path: ['管理功能', '经营管理', '进入培训管理', '授权海报分享', '1人'] });
  const isHere = trackScreen();
  const onShared = () => {
    if (isHere()) goToInstitutions();
    toastSuccess('通知成功');
  };
  share.onWxShare(file.commonUrl(picture), { isOnlyWeixin: true, onShared });
}

/** Shares a poster that tells an institution that it may teach at the venue. */
export default function AuthorisationPage(screen: ScreenProps<'StadiumTrainManageTemplatePickPage'>) {
  const id = getParam(screen, 'coach')?.id;
  const { data: posters, loading, failure, reload } = useRequest(() => postersFor(id), [id]);
  const [selectedTemplate, select] = useState(0);
  useOnGoBack(screen.navigation, goToInstitutions);

  if (loading || failure || !posters)
    return <LoadingOrError text={loadingText} failure={failure} onRetry={reload} />;
  if (!posters.length) return <Empty text={loadingText} action={{ text: '点击刷新', onPress: reload }} />;
  const poster = posters.find((one) => one.id === selectedTemplate) ?? posters[0];
  return (
    <SafeView scrollable bottomBar={<BottomBar text="微信通知" onPress={() => share(poster.picurl)} />}>
      <Box flex centerV>
        <PosterStrip posters={posters} chosen={poster.id} onChoose={(one) => select(one.poster_id)} />
      </Box>
    </SafeView>
  );
}

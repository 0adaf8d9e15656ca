import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting, Empty } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, stillHere } from 'kovan-state/scope';
import { toastSuccess } from 'kovan-state/toast';
import { useAnswer } from 'kovan-state/useAnswer';
import { log } from 'kovan-util/actionLog';
import { useState } from 'react';
import { useWayBack } from '@/components/screen/useWayBack';
import { PosterStrip } from '@/pages/marketing/posters/PosterStrip';
import { trainService } from '@/stores/training/trainService';

const drawing = '海报生成中...';

/** Without an institution there is nothing to ask for. */
async function postersFor(id?: number) {
  const { data } = id ? await trainService.getPosters(currentScope().venue, id) : { data: null };
  return { data: data?.map((poster) => ({ ...poster, poster_id: poster.id })) ?? [] };
}

/** Every way on leads to the institutions, wherever this page was opened. */
function goToInstitutions() {
  const { nav } = rootStore;
  const to = 'StadiumTrainManageIndexPage';
  if (nav.containRouter(to)) nav.navigate(to);
  else nav.replace(to);
}

function share(picture: string) {
  const { file, share } = rootStore;
  log({ path: ['管理功能', '经营管理', '进入培训管理', '授权海报分享', '1人'] });
  const isHere = stillHere();
  const onShared = () => {
    if (isHere()) goToInstitutions();
    toastSuccess('通知成功');
  };
  share.onWxShare(file.commonUrl(picture), { isOnlyWeixin: true, onShared });
}

/** Tells an institution by a poster that it may teach at the venue. */
export default function AuthorisationPage(screen: ScreenProps<'StadiumTrainManageTemplatePickPage'>) {
  const id = getParam(screen, 'coach')?.id;
  const { data: posters, loading, failure, reload } = useAnswer(() => postersFor(id), [id]);
  const [selectedTemplate, select] = useState(0);
  useWayBack(screen.navigation, goToInstitutions);

  if (loading || failure || !posters) return <Awaiting text={drawing} failure={failure} onRetry={reload} />;
  if (!posters.length) return <Empty text={drawing} action={{ text: '点击刷新', onPress: reload }} />;
  const poster = posters.find((one) => one.id === selectedTemplate) ?? posters[0];
  return (
    <SafeView scrollable bottomBar={<BottomBar text="微信通知" onPress={() => share(poster.picurl)} />}>
      <Box flex centerV>
        <PosterStrip posters={posters} chosen={poster.id} onChoose={(one) => select(one.poster_id)} />
      </Box>
    </SafeView>
  );
}

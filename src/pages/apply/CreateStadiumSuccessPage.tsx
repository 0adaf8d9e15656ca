import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameUser } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { useState } from 'react';
import { DonePage } from '@/components/screen/DonePage';
import { linesOf } from './toEntryHome';

/**
 * Makes the new venue the current one and opens its home screen, even if the venue and the list of venues
 * can't be loaded.
 */
function leave(stadiumId: number) {
  const { stadium, nav } = rootStore;
  const load = async () => {
    // Reload the list of venues: it contains the manager's role at the new venue.
    await ifSameUser(ignoreFailure(stadium.fetchList(false)));
    await ifSameUser(ignoreFailure(stadium.fetchStadiumPureInfo(stadiumId)));
    nav.reset('IntroIndexUnEntryPage', { stadiumId });
  };
  return ignoreFailure(stadium.fetchWith('leaveCreation', load));
}

/** Confirms that the venue was created. Players can find it from now on. */
export default function CreateStadiumSuccessPage(screen: ScreenProps<'CreateStadiumSuccessPage'>) {
  // Remember the venue's id: `applyController` forgets it if another venue becomes the current one.
  const [id] = useState(rootStore.applyController.getStadiumId);
  const [time] = useState(() => now().format('YYYY年MM月DD日 HH:mm:ss'));
  const lines = linesOf(getParam(screen, 'submitData')?.submit_dates);
  return (
    <DonePage
      title="创建成功"
      hint={'已将您创建的场馆收录在AI机器人\n球友端「Kovan运动App」'}
      lines={lines.length ? lines : [`创建时间：${time}`]}
      button="返回首页"
      onPress={() => leave(id)}
    />
  );
}

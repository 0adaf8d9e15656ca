import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { forUser } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { useState } from 'react';
import { DonePage } from '@/components/screen/DonePage';
import { linesOf } from './toEntryHome';

/** The venue that was just created becomes the current one, also when neither it nor the list can be loaded. */
function leave(stadiumId: number) {
  const { stadium, nav } = rootStore;
  const load = async () => {
    // The list knows the manager's role there.
    await forUser(quietly(stadium.fetchList(false)));
    await forUser(quietly(stadium.fetchStadiumPureInfo(stadiumId)));
    nav.reset('IntroIndexUnEntryPage', { stadiumId });
  };
  return quietly(stadium.fetchWith('leaveCreation', load));
}

/** Players find the new venue from now on. */
export default function CreateStadiumSuccessPage(screen: ScreenProps<'CreateStadiumSuccessPage'>) {
  // The application is emptied when its venue becomes the current one.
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

import { Awaiting } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { observer } from 'mobx-react-lite';
import { clubService } from '@/stores/club/clubService';
import { CurrentBulletin } from './CurrentBulletin';
import { NewBulletin } from './NewBulletin';

/** The bulletin that the club shows; without one, the form for it. */
export default observer(function BulletinPage({ navigation }: ScreenProps) {
  const ask = async () => ({ data: (await clubService.getLatestLargeActivity()).data ?? {} });
  const { data, failure, reload } = useAnswer(ask, [rootStore.club.id], { quiet: true });
  if (!data) return <Awaiting failure={failure} onRetry={reload} />;
  return data.title ? (
    <CurrentBulletin bulletin={data} reload={reload} />
  ) : (
    <NewBulletin navigation={navigation} onPublish={reload} />
  );
});

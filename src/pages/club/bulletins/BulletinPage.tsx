import { LoadingOrError } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { observer } from 'mobx-react-lite';
import { clubService } from '@/stores/club/clubService';
import { CurrentBulletin } from './CurrentBulletin';
import { NewBulletin } from './NewBulletin';

/** The bulletin in which the club announces an event or, if there is none, the form for a new one. */
export default observer(function BulletinPage({ navigation }: ScreenProps) {
  const load = async () => ({ data: (await clubService.getLatestLargeActivity()).data ?? {} });
  const { data, failure, reload } = useRequest(load, [rootStore.club.id], { quiet: true });
  if (!data) return <LoadingOrError failure={failure} onRetry={reload} />;
  return data.title ? (
    <CurrentBulletin bulletin={data} reload={reload} />
  ) : (
    <NewBulletin navigation={navigation} onPublish={reload} />
  );
});

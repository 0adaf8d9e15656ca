import { LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { useRequest } from 'kovan-state/useRequest';
import { styles } from 'kovan-style/style';
import { requireRecord } from 'kovan-util/apiResult';
import { CardPage } from '@/components/form/FormPage';
import { clubService } from '@/stores/club/clubService';
import { TextGroup } from '../TextGroup';
import { timesText } from './texts';

export default function PastBulletinPage(screen: ScreenProps<'LargeActivityHistoryDetailPage'>) {
  const id = getParam(screen, 'activityId', 0);
  const load = () => requireRecord(clubService.getLargeActivityDetail(id), '活动不存在');
  const { data, failure, reload } = useRequest(load, [id], { quiet: true });
  if (!data) return <LoadingOrError failure={failure} onRetry={reload} />;
  return (
    <CardPage>
      <TextGroup title="活动主题" text={data.title} />
      <Text size={26} lineHeight={38} color="text2Dark" style={styles.plr48}>
        {timesText(data)}
      </Text>
      <TextGroup title="活动内容" text={data.content} />
    </CardPage>
  );
}

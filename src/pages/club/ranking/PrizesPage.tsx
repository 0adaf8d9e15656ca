import { PickerRow } from 'kovan-component/PickerRow';
import { LoadingOrError } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { clubService } from '@/stores/club/clubService';
import { TextGroup } from '../TextGroup';
import { PrizeForm } from './PrizeForm';
import { RankCards } from './RankCards';

/** Prizes for the top ranks of a period: a form until they are saved, then read-only. */
export default observer(function PrizesPage({ navigation }: ScreenProps) {
  const { club } = rootStore;
  const { period } = club.rankingControllerInstance;
  const load = async () => ({ data: (await clubService.getPrizeSettings(period.type)).data?.items ?? [] });
  const { data, failure, reload } = useRequest(load, [club.id, period.type], { quiet: true });
  if (!data) return <LoadingOrError failure={failure} onRetry={reload} />;
  if (!data.length) return <PrizeForm navigation={navigation} reload={reload} />;
  return (
    <CardPage>
      {data.map(({ item_name, item_price }, at) => (
        <RankCards key={at} place={at + 1}>
          <TextGroup title={`${period.label}排行奖品`} text={item_name}>
            {item_price ? <PickerRow label="奖品价值" value={`${item_price}元`} showNext={false} /> : null}
          </TextGroup>
        </RankCards>
      ))}
    </CardPage>
  );
});

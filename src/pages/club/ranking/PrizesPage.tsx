import { PickerRow } from 'kovan-component/PickerRow';
import { Awaiting } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { clubService } from '@/stores/club/clubService';
import { TextGroup } from '../TextGroup';
import { Place } from './Place';
import { PrizeForm } from './PrizeForm';

/** What the first of the ranking win in its period. Once saved, it is there to be read. */
export default observer(function PrizesPage({ navigation }: ScreenProps) {
  const { club } = rootStore;
  const { period } = club.rankingControllerInstance;
  const ask = async () => ({ data: (await clubService.getPrizeSettings(period.type)).data?.items ?? [] });
  const { data, failure, reload } = useAnswer(ask, [club.id, period.type], { quiet: true });
  if (!data) return <Awaiting failure={failure} onRetry={reload} />;
  if (!data.length) return <PrizeForm navigation={navigation} reload={reload} />;
  return (
    <CardPage>
      {data.map(({ item_name, item_price }, at) => (
        <Place key={at} place={at + 1}>
          <TextGroup title={`${period.label}排行奖品`} text={item_name}>
            {item_price ? <PickerRow label="奖品价值" value={`${item_price}元`} showNext={false} /> : null}
          </TextGroup>
        </Place>
      ))}
    </CardPage>
  );
});

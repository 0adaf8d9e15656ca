import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { currentScope } from 'kovan-state/scope';
import { observer } from 'mobx-react-lite';
import { FullHeightCard } from '@/components/list/ListCard';
import { TwoLineRow } from '@/components/list/TwoLineRow';
import {
  type BlockBookingInfoRow,
  blockPageSize,
  blockText,
  courseService,
} from '@/stores/training/courseService';
import { noBlocks } from './texts';

/** The venue's block bookings: courts that are booked at the same time every week. */
export default observer(function BlocksPage() {
  const { venue } = currentScope();
  return (
    <SafeView>
      <FullHeightCard>
        <RefreshView<BlockBookingInfoRow>
          flex
          queryKey={venue}
          perpage={blockPageSize}
          api={(page) => courseService.getBlocks(venue, page)}
          empty={noBlocks}
          renderItem={({ item }) => <TwoLineRow title={blockText(item)} detail={item.ground_names} />}
        />
      </FullHeightCard>
    </SafeView>
  );
});

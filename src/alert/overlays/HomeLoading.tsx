import { Popup } from 'kovan-component/Popup';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { LoadingCover } from '@/components/screen/LoadingCover';

/** Covers everything but dialogs while the home screens are being prepared. Only its flag takes it away. */
export const HomeLoading = observer(() => (
  <Popup
    visible={rootStore.homeTab.homeLoading}
    rank={0.5}
    hasOverlay={false}
    dialogAnimation="fade"
    label="加载中..."
  >
    <LoadingCover />
  </Popup>
));

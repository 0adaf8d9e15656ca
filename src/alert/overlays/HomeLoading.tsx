import { Popup } from 'kovan-component/Popup';
import { TextButton } from 'kovan-component/TextButton';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { LoadingCover } from '@/components/screen/LoadingCover';

/** Covers everything but dialogs while the home screens are being prepared. Only its flag takes it away. */
export const HomeLoading = observer(() => {
  const { homeLoading, giveUp } = rootStore.homeTab;
  return (
    <Popup
      visible={homeLoading}
      rank={0.5}
      hasOverlay={false}
      dialogAnimation="fade"
      label="加载中..."
      onCancel={() => rootStore.homeTab.giveUp?.()}
    >
      <LoadingCover>{giveUp && <TextButton onPress={giveUp}>取消</TextButton>}</LoadingCover>
    </Popup>
  );
});

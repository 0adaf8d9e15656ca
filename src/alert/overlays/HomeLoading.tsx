import { Popup } from 'kovan-component/Popup';
import { TextButton } from 'kovan-component/TextButton';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { LoadingCover } from '@/components/screen/LoadingCover';

/** Covers everything except dialogs while the home screens load. It stays until `homeLoading` is false. */
export const HomeLoading = observer(() => {
  const { homeLoading, cancelSwitch } = rootStore.homeTab;
  return (
    <Popup
      visible={homeLoading}
      rank={0.5}
      hasOverlay={false}
      dialogAnimation="fade"
      label="加载中..."
      onCancel={() => rootStore.homeTab.cancelSwitch?.()}
    >
      <LoadingCover>{cancelSwitch && <TextButton onPress={cancelSwitch}>取消</TextButton>}</LoadingCover>
    </Popup>
  );
});

import { Popup } from 'kovan-component/Popup';
import { PickerPanel } from 'kovan-component/wheel/PickerPanel';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';

/** Blocks taps on the screen, and shows the wheel picker if one is open. */
export default observer(() => {
  const { mask, picker } = rootStore;
  const close = () => {
    mask.hide();
    picker.cancel();
  };
  return (
    <Popup
      visible={mask.mask}
      label={picker.wheels?.title || '请选择'}
      hasOverlay={Boolean(picker.wheels)}
      dialogAnimation="slideBottom"
      onOutside={close}
      onHardwareBackPress={mask.hardwareBackPress}
    >
      {picker.wheels && <PickerPanel wheels={picker.wheels} onCancel={picker.cancel} />}
    </Popup>
  );
});

import { OutlineButton } from 'kovan-component/ActionButton';
import { useEventOverlay } from 'kovan-component/eventOverlay';
import { CustomItem } from 'kovan-component/item';
import { Sheet } from 'kovan-component/Sheet';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { eventBus } from 'kovan-util/eventBus';

interface Options {
  title?: string;
  /** Called if the user cancels the sheet or denies a permission, which means that no picture will follow. */
  onCancel?: () => void;
}

const sources = [
  { text: '拍照', permission: permissionHelper.camera, event: 'upload_by_camera' },
  { text: '从相册选择', permission: permissionHelper.photo, event: 'upload_by_photo' },
];

/** A sheet to choose where a picture comes from: the camera or the album. */
export default function ActionSheet() {
  const { visible, values, close } = useEventOverlay<[Options]>('sheet_dialog');
  const [options] = values;
  const cancel = () => {
    close();
    options?.onCancel?.();
  };
  const choose = async ({ permission, event }: (typeof sources)[number]) => {
    close();
    if (await permission.request()) eventBus.emit(event);
    else options?.onCancel?.();
  };
  return (
    <Sheet
      visible={visible}
      title={options?.title || '上传图片'}
      onClose={cancel}
      footer={<OutlineButton onPress={cancel}>取消</OutlineButton>}
    >
      {sources.map((source, index) => (
        <CustomItem
          key={source.text}
          label={source.text}
          divideUp={index > 0}
          onPress={() => choose(source)}
        />
      ))}
    </Sheet>
  );
}

import { OutlineButton } from 'kovan-component/ActionButton';
import { useEventOverlay } from 'kovan-component/eventOverlay';
import { CustomItem } from 'kovan-component/item';
import { Sheet } from 'kovan-component/Sheet';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { eventBus } from 'kovan-util/eventBus';

interface Options {
  title?: string;
  /** Runs when the sheet closes without a picture to come. */
  onCancel?: () => void;
}

const sources = [
  { text: '拍照', permission: permissionHelper.video, event: 'upload_by_camera' },
  { text: '从相册选择', permission: permissionHelper.photo, event: 'upload_by_photo' },
];

/** Where a picture shall come from. */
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

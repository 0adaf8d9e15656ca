import { MainButton, OutlineButton } from 'kovan-component/ActionButton';
import { Center, Column, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { capture } from 'kovan-platform/capture';
import { permissionHelper } from 'kovan-state/permissionHelper';
import type { Stores } from 'kovan-state/rootStore';
import { urlConstants } from 'kovan-util/urls';
import { ServiceQr, serviceQrPath } from './ServiceQr';

interface Props {
  phone: string;
  alert: Stores['alert'];
  logOnSave?: () => unknown;
  logOnContact?: () => unknown;
}

export function ServiceQrSaveSheet({ phone, alert, logOnSave, logOnContact }: Props) {
  const save = () =>
    alert.baseFetch('saveServiceQr', async () => {
      if (!(await permissionHelper.storage.request())) return;
      logOnSave?.();
      alert.toastLoading('保存中');
      const text = await capture.save(urlConstants.DATA + serviceQrPath).then(
        () => '已保存到相册',
        () => '保存图片失败，请重试',
      );
      alert.toastClose();
      alert.toast(text);
    });
  const call = () => {
    logOnContact?.();
    alert.callMobile(phone);
  };
  return (
    <Center width={750} height={1000} color="white">
      <ServiceQr size={550} />
      <SizedBox height={24} />
      <Column width={560}>
        <Text size={22} lineHeight={28} color="text2">
          小提示:将二维码保存至相册，打开微信扫一扫并选择相 册保存的二维码进行识别，即可添加Kovan平台客服啦!
        </Text>
      </Column>
      <SizedBox height={32} />
      <MainButton width={576} onPress={save}>
        保存至相册
      </MainButton>
      <SizedBox height={24} />
      <OutlineButton width={576} height={88} size={32} onPress={call}>
        拨打客服电话
      </OutlineButton>
    </Center>
  );
}

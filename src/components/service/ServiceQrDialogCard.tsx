import { DialogFooter } from 'kovan-component/dialogFooter';
import { Center, Column, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Stores } from 'kovan-state/rootStore';
import { useRef, useState } from 'react';
import type { View } from 'react-native';
import { HotLine } from './HotLine';
import { ServiceQr } from './ServiceQr';
import { saveServiceCard } from './saveServiceCard';

interface Props {
  phone: string;
  alert: Stores['alert'];
  onOpenCall?: () => unknown;
}

/** Customer service's QR code and hotline. */
export function ServiceQrDialogCard({ phone, alert, onOpenCall }: Props) {
  const card = useRef<View>(null);
  const [isQrLoaded, setQrLoaded] = useState(false);
  return (
    <Column color="white">
      <SizedBox height={4} />
      <Row right>
        <Center width={100} height={88} accessibilityLabel="关闭" onPress={() => void alert.hide()}>
          <Icons name="close" size={32} color="text2" />
        </Center>
      </Row>
      {/* Without `collapsable={false}`, phones flatten this view, and the saved picture is white. */}
      <Column innerRef={card} collapsable={false} color="white" centerH>
        <SizedBox height={20} />
        <Text bold size={50} color="black">
          官方客服
        </Text>
        <ServiceQr size={400} onLoad={() => setQrLoaded(true)} />
        <SizedBox height={8} />
        <Text bold size={40} color="black">
          识别二维码加客服微信
        </Text>
        <SizedBox height={52} />
        <HotLine phone={phone} size={28} color="text2" />
        <SizedBox height={48} />
      </Column>
      <DialogFooter
        cancelText="拨打客服专线"
        onCancel={() => alert.callMobile(phone, { onOpenCall })}
        confirmText="保存二维码"
        missing={!isQrLoaded && '二维码还没加载出来，请稍后再试'}
        onConfirm={() => saveServiceCard(card.current)}
      />
    </Column>
  );
}

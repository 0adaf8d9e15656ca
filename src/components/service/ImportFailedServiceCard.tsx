import { Column, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { HotLine } from './HotLine';
import { ServiceQr } from './ServiceQr';

/** Shows what to do when the file with the members couldn't be imported. */
export const ImportFailedServiceCard = ({ phone, details }: { phone: string; details?: ReactNode }) => (
  <Column color="white" centerH>
    <SizedBox height={60} />
    <Text bold size={36} lineHeight={54} color="black">
      导入失败
    </Text>
    <Text bold size={28} lineHeight={54} color="black">
      您的文件版本或文件内容格式不符
    </Text>
    <SizedBox height={36} />
    {details}
    <Column style={styles.plr32}>
      <Text size={28} lineHeight={42} color="black">
        您可重新上传文件或扫码识别图中二维码让平台客服帮您导入数据。
      </Text>
    </Column>
    <SizedBox height={36} />
    <ServiceQr size={details ? 300 : 550} />
    <SizedBox height={24} />
    <Text size={28} color="black">
      识别二维码加客服微信
    </Text>
    <SizedBox height={60} />
    <HotLine phone={phone} size={40} color="black" />
    <SizedBox height={60} />
  </Column>
);

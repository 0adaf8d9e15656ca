import { Box } from 'kovan-component/Box';
import { getSize, styles } from 'kovan-style/style';
import { CodeCard } from '@/components/people/CodeCard';
import { QrCodeView } from '@/components/people/qrcodeViews';

/** QR code that a person uses to open the door. */
export const DoorCode = ({ code }: { code: string }) => (
  <CodeCard label="人员二维码" texts={{ done: '下载成功！', failed: '下载失败！' }}>
    <Box role="img" aria-label="进场二维码" style={styles.p32}>
      <QrCodeView value={code} size={getSize(462)} />
    </Box>
  </CodeCard>
);

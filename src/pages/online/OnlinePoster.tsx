import { rootStore } from 'kovan-state/rootStore';
import { getSize } from 'kovan-style/style';
import { useState } from 'react';
import { PosterCard, sharePoster } from '@/components/dialog/PosterCard';
import { QrCodeView } from '@/components/people/qrcodeViews';

/** Poster of a venue that has gone online, with the data from the server. */
export function Content() {
  const { share } = rootStore;
  const [{ url, stadium_name, stadium_qrcode, date }] = useState(share.online);
  return (
    <PosterCard
      title="您现在进入的是正式经营账号"
      note="为了经营安全,请妥善保管好账户及密码"
      name={stadium_name}
      date={date}
      code={<QrCodeView value={stadium_qrcode || '场馆二维码'} size={getSize(135)} />}
      onShare={() => sharePoster(url, share.ORDER_ONLINE)}
    />
  );
}

import { BottomBar } from 'kovan-component/BottomBar';
import { Image } from 'kovan-component/image';
import { Card } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Empty, Failed } from 'kovan-component/states';
import { saveToAlbum } from 'kovan-state/album';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { useState } from 'react';
import { openEntry } from '@/components/entry';

const styles = createStyle({ card: { marginTop: 16, padding: 32 } });

const texts = { done: '已保存到相册', failed: '保存失败，请重试' };

/** The QR code that players scan to book. It can be saved or shared. */
export default function QrPicturePage(screen: ScreenProps<'StadiumPublicityDetail'>) {
  const url = getParam(screen, 'item')?.url;
  const [isBroken, setBroken] = useState(false);
  if (!url)
    return (
      <SafeView>
        <Empty text="暂无图片" />
      </SafeView>
    );
  if (isBroken)
    return (
      <SafeView>
        <Failed onRetry={() => setBroken(false)} />
      </SafeView>
    );
  const address = rootStore.file.commonUrl(url);
  const save = () =>
    openEntry({ notOnDemo: true, act: () => saveToAlbum(() => address, texts, 'qrcode_1_qrcode.jpg') });
  const share = () => openEntry({ notOnDemo: true, act: () => rootStore.share.onWxShare(address) });
  return (
    <SafeView
      scrollable
      bottomBar={<BottomBar text="分享" other={{ text: '下载', onPress: save }} onPress={share} />}
    >
      <Card center color="white" style={styles.card}>
        <Image
          source={{ uri: address }}
          size={622}
          mode="contain"
          accessibilityLabel="场馆专用二维码"
          onError={() => setBroken(true)}
        />
      </Card>
    </SafeView>
  );
}

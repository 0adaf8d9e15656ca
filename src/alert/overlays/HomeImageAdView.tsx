import { DialogCenter } from 'kovan-component/dialog';
import { Image } from 'kovan-component/image';
import { Card } from 'kovan-component/layout';
import { rootStore } from 'kovan-state/rootStore';
import { getApi } from 'kovan-util/api';
import { useHomeDialog } from './useHomeDialog';

interface ImageAd {
  name: string;
  title?: string;
  imgUrl: string;
  /** URL of the advertised page. */
  url?: string;
  /** Tracking URL for an ad without a page: each tap sends a request to it. */
  click_url?: string;
  [more: string]: unknown;
}

export default function HomeImageAdView() {
  const { visible, entry, closeWithCheck } = useHomeDialog<ImageAd>('HomeImageAd');
  const { nav, file } = rootStore;
  if (!entry) return null;

  const open = () => {
    const { title, url, click_url } = entry;
    // Opening the page also closes this dialog.
    if (url?.startsWith('http')) return nav.navigate('Web', { title, url });
    if (click_url) getApi(click_url).catch(() => {});
    closeWithCheck();
  };
  return (
    <DialogCenter
      closable
      label={entry.title || '广告'}
      visible={visible}
      width={630}
      height={880}
      padding={0}
      onPress={() => {}}
      onCancel={closeWithCheck}
    >
      <Card
        zeroMargin
        width={630}
        height={880}
        borderRadius={36}
        overflow="hidden"
        color="surfaceDark"
        accessibilityLabel={entry.title || '广告'}
        onPress={open}
      >
        <Image
          aria-hidden
          source={{ uri: file.commonUrl(entry.imgUrl) }}
          width={630}
          height={880}
          mode="cover"
        />
      </Card>
    </DialogCenter>
  );
}

import { MainButton } from 'kovan-component/ActionButton';
import { Image } from 'kovan-component/image';
import { Center, Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Failed } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { styles } from 'kovan-style/style';
import { Failure } from 'kovan-util/failure';
import { urlConstants } from 'kovan-util/urls';
import { useState } from 'react';
import { noticeService } from '@/stores/messages/noticeService';
import { textOf } from './texts';

const posterFailure = new Failure('海报暂时无法显示');

async function loadPoster(report: object) {
  const path = textOf((await noticeService.getPoster(report)).data);
  if (!path) throw posterFailure;
  // The slash is needed: without it, a path could extend the host name.
  return { data: `${urlConstants.DATA}/${path.replace(/^\//, '')}` };
}

/**
 * Shows a report as a poster that the server draws, with a button to share it. The report's data is passed as
 * the single parameter `report`. If its fields were separate parameters, they could be mistaken for the
 * screen's title or permission.
 */
export default function PosterPage(screen: ScreenProps<'NoticeMessageDetail'>) {
  const report = getParam(screen, 'report', {});
  const request = useRequest(() => loadPoster(report), [report], { quiet: true });
  const [hasImageError, setImageError] = useState(false);
  const failure = request.failure ?? (hasImageError ? posterFailure : undefined);
  const address = failure || request.loading ? undefined : request.data;
  const retry = () => {
    setImageError(false);
    request.reload();
  };
  return (
    <SafeView scrollable>
      <Column centerH style={styles.ptb36}>
        <Center
          width={678}
          height={678}
          borderRadius={16}
          bcolor="brand"
          overflow="hidden"
          style={[styles.bw4, styles.mb12]}
        >
          {failure ? (
            <Failed failure={failure} onRetry={retry} />
          ) : address ? (
            <Image
              source={{ uri: address }}
              size={668}
              mode="contain"
              accessibilityLabel="海报"
              onError={() => setImageError(true)}
            />
          ) : (
            <Text size={32} color="white">
              加载中...
            </Text>
          )}
        </Center>
        {address ? <ShareButton address={address} /> : <DisabledShareButton />}
      </Column>
    </SafeView>
  );
}

const buttonGradient = { horizontal: true, colors: ['rgba(255,223,0,1)', 'rgba(255,188,0,1)'] };

const ShareButton = ({ address }: { address: string }) => (
  <Center
    width={678}
    height={96}
    borderRadius={16}
    color="brand"
    gradient={buttonGradient}
    onPress={() => rootStore.share.onWxShare(address)}
  >
    <Text bold size={36} color="black">
      分享海报
    </Text>
  </Center>
);

const DisabledShareButton = () => (
  <MainButton disabled width={678}>
    分享海报
  </MainButton>
);

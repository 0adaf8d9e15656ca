import { MainButton } from 'kovan-component/ActionButton';
import { Image } from 'kovan-component/image';
import { Center, Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Failed } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { styles } from 'kovan-style/style';
import { Failure } from 'kovan-util/failure';
import { urlConstants } from 'kovan-util/urls';
import { useState } from 'react';
import { noticeService } from '@/stores/messages/noticeService';
import { textOf } from './texts';

const noPicture = new Failure('海报暂时无法显示');

async function drawPoster(report: object) {
  const path = textOf((await noticeService.getPoster(report)).data);
  if (!path) throw noPicture;
  // Without the slash a path could go on with the host's name.
  return { data: `${urlConstants.DATA}/${path.replace(/^\//, '')}` };
}

/**
 * A report as the servers draw it, to be shared. What the notice says of it travels in one parameter, so that
 * none of its fields is taken for the screen's title or permission.
 */
export default function PosterPage(screen: ScreenProps<'NoticeMessageDetail'>) {
  const report = getParam(screen, 'report', {});
  const answer = useAnswer(() => drawPoster(report), [report], { quiet: true });
  const [isBroken, setBroken] = useState(false);
  const failure = answer.failure ?? (isBroken ? noPicture : undefined);
  const address = failure || answer.loading ? undefined : answer.data;
  const retry = () => {
    setBroken(false);
    answer.reload();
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
              onError={() => setBroken(true)}
            />
          ) : (
            <Text size={32} color="white">
              加载中...
            </Text>
          )}
        </Center>
        {address ? <ShareButton address={address} /> : <Waiting />}
      </Column>
    </SafeView>
  );
}

const shine = { horizontal: true, colors: ['rgba(255,223,0,1)', 'rgba(255,188,0,1)'] };

const ShareButton = ({ address }: { address: string }) => (
  <Center
    width={678}
    height={96}
    borderRadius={16}
    color="brand"
    gradient={shine}
    onPress={() => rootStore.share.onWxShare(address)}
  >
    <Text bold size={36} color="black">
      分享海报
    </Text>
  </Center>
);

const Waiting = () => (
  <MainButton disabled width={678}>
    分享海报
  </MainButton>
);

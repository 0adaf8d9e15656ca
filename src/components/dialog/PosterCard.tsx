import { MainButton } from 'kovan-component/ActionButton';
import { ImageBackground } from 'kovan-component/image';
import { Card, Center, Column, Flex, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';

interface PosterCardProps {
  title: string;
  note: string;
  /** The venue's name, shown on the poster. */
  name: string;
  date: string;
  code: ReactNode;
  onShare: () => unknown;
}

const styles = createStyle({ poster: { paddingHorizontal: 37 } });

/**
 * Shares a poster image from the servers, and reports to them that a poster of this `kind` is being shared.
 * Does nothing if `url` is empty.
 */
export function sharePoster(url: string, kind: number, onEnd?: () => unknown) {
  const { share, env } = rootStore;
  if (!url) return;
  const reportShare = () => share.shareSuccess(kind);
  share.onWxShare(url, {
    beforeWeixinFn: reportShare,
    beforeTimelineFn: reportShare,
    onShared: () => env.toast('分享成功'),
    callback: onEnd,
  });
}

/** A card that announces an achievement, with a poster to share. */
export const PosterCard = ({ title, note, name, date, code, onShare }: PosterCardProps) => (
  <Column centerH>
    <Card zeroMargin width={678} height={826} color="brand" centerH>
      <SizedBox height={24} />
      <Text bold size={36} lineHeight={48} color="black">
        {title}
      </Text>
      <Text size={28} lineHeight={48} color="black">
        {note}
      </Text>
      <Flex />
      <ImageBackground source={require('@/assets/dialogs/online-poster.webp')} size={670} borderRadius={15}>
        <Column style={styles.poster}>
          <SizedBox height={50} />
          <Text bold size={36} lineHeight={50} color="white" numberOfLines={1}>
            {name}
          </Text>
          <SizedBox height={8} />
          <Text size={54} lineHeight={80} color="white" numberOfLines={1}>
            {date}
          </Text>
          <SizedBox height={267} />
          <Center width={150} height={150} color="white">
            {code}
          </Center>
        </Column>
      </ImageBackground>
      <SizedBox height={4} />
    </Card>
    <SizedBox height={16} />
    <MainButton width={678} onPress={onShare}>
      分享海报
    </MainButton>
  </Column>
);

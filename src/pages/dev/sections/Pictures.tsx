/*
 * Shows image components with good and bad sources, avatars, a marquee, shadows, a position dot
 * and a progress bar. Most pictures use one inline SVG, so they need no network. One avatar gets a
 * data URI whose payload is not a PNG, to show what happens when loading fails.
 */
import { Avatar, Image, ImageBackground } from 'kovan-component/image';
import { Card, Row, SizedBox } from 'kovan-component/layout';
import { MarqueeHorizontal } from 'kovan-component/Marquee';
import { PositionDot } from 'kovan-component/PositionDot';
import { Progress } from 'kovan-component/Progress';
import { Shadow, ShadowView } from 'kovan-component/shadow';
import { Text } from 'kovan-component/text';
import { toastInfo } from 'kovan-state/toast';
import { getSize } from 'kovan-style/style';
import { ImageRemote, ImageRemoteClose } from '@/components/form/accountRows';
import { VipAvatar } from '@/components/people/VipAvatar';

/**
 * A green square with an orange top-left quarter, so cropping, rounding or a flip is easy to see.
 */
const drawing =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 2"><path fill="seagreen" d="M0 0h2v2H0z"/><path fill="orange" d="M0 0h1v1H0z"/></svg>';
/**
 * Encoding is needed because the markup has quotes, spaces and angle brackets, which do not belong
 * in a URI as they stand; '<' becomes '%3C'.
 */
const court = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
/**
 * The marquee takes objects, so each text serves as both label and value.
 */
const notices = ['周六全天比赛，散客请提前预约', '新到拍线三款'].map((value) => ({ label: value, value }));

/**
 * The marquee is given sizes already converted by getSize, while the other components here take
 * plain design numbers. The first ShadowView sets no shadow props and so shows the defaults, next
 * to one with opacity 0.5 and an offset of 10. The progress bar is half full, at 50 of 100.
 */
export const Pictures = () => (
  <>
    <Row centerV spread>
      <Image source={{ uri: court }} size={100} />
      <Avatar source={{ uri: court }} size={100} />
      <Avatar source={{ uri: '' }} size={100} />
      <ImageRemote name="headimage" source="robot" around />
      <ImageRemoteClose name="headimage_large" uri={court} close={() => toastInfo('关闭')}>
        <Text size={28}>✕</Text>
      </ImageRemoteClose>
      <Avatar source={{ uri: 'data:image/png;base64,broken' }} width={100} borderRadius={12} />
      <ImageBackground source={{ uri: court }} width={200} height={100} borderRadius={20} center mode="cover">
        <Text color="white">文字在图上</Text>
      </ImageBackground>
    </Row>
    <SizedBox height={40} />
    <Row centerV spread>
      <VipAvatar />
      <VipAvatar uri={court} size={100} imageSize={92} left={0} />
      <VipAvatar vip={false} size={100} />
    </Row>
    <SizedBox height={40} />
    <MarqueeHorizontal
      textList={notices}
      speed={40}
      width={getSize(600)}
      height={getSize(60)}
      bgContainerStyle={{ backgroundColor: '#fff7e0' }}
      onTextClick={() => {}}
    />
    <SizedBox height={40} />
    <Row spread>
      <ShadowView width={200} height={120} borderRadius={20} color="white" center>
        <Text size={24}>0.2</Text>
      </ShadowView>
      <ShadowView width={200} height={120} shadowOpacity={0.5} shadowOffsetHeight={10} color="white" center>
        <Text size={24}>0.5，下移 10</Text>
      </ShadowView>
      <Shadow elevation={8} width={200} height={120} center>
        <Text size={24}>elevation 8</Text>
      </Shadow>
    </Row>
    <SizedBox height={40} />
    <Card height={100} color="bg">
      <PositionDot count={3} />
    </Card>
    <Progress progress={50} total={100} bgColor="underline" />
  </>
);

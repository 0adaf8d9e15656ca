import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { Card, Round } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { Illustration } from 'kovan-icon/Illustration';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { CardPage } from '@/components/form/FormPage';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { asFunction } from '@/components/web/WebScreen';
import { blockBack } from './guideStage';

const featureIcons = {
  招募球友: 'badminton',
  招募会员: 'vip_card',
  招募成员: 'team',
  形象海报: 'image',
} as const;

const styles = createStyle({ card: { gap: 16 } });

/** Last page of the tutorial on precision marketing, with other ways to attract players. */
export default function PushGuideDonePage(screen: ScreenProps<'StadiumInfoSettingVipPushSucceedGuideIntro'>) {
  useOnGoBack(screen.navigation, blockBack);
  function finish() {
    rootStore.nav.navigate('HomeTab', {}, 'HomeAI');
    asFunction(getParam(screen, 'onOneKeyCreateQRCodeIntro'))?.();
  }
  return (
    <CardPage onBackPress={blockBack} bottomBar={<BottomBar kind="outline" text="知道了" onPress={finish} />}>
      <Box centerH>
        <Illustration name="robot" />
      </Box>
      <Card color="chosen" padding={32} style={styles.card}>
        <Text bold size={36} lineHeight={52} color="black">
          您已完成“精准营销”使用教程
        </Text>
        <Text size={28} lineHeight={42} color="black">
          您现在可以通过以下：招募球友、招募会员、招募成员、形象海报等功能。进一步获得更多的场馆球友，便于实施“精准营销”时选择“推送对象”
        </Text>
      </Card>
      <Card row color="white" padding={32}>
        {Object.entries(featureIcons).map(([text, icon]) => (
          <Box key={text} flex centerH style={styles.card}>
            <Round center width={104} height={104} color="chosen">
              <Icons name={icon} size={56} color="black" />
            </Round>
            <Text size={28} color="black">
              {text}
            </Text>
          </Box>
        ))}
      </Card>
    </CardPage>
  );
}

import { BottomBar } from 'kovan-component/BottomBar';
import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { phoneText } from 'kovan-util/phone';
import { useState } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { blockBack, guideStages, saveStage } from './guideStage';
import { PushedCard } from './PushedCard';

const styles = createStyle({
  bubble: { alignSelf: 'stretch', gap: 8, borderWidth: 2, paddingTop: 32, paddingHorizontal: 32 },
});

const line = { size: 28, lineHeight: 42, color: 'black' };

/**
 * Last step of the tutorial on precision marketing: the manager checks on their own phone that the marketing
 * message they sent has arrived.
 */
export default function PushGuidePage(screen: ScreenProps<'StadiumInfoSettingVipPushSucceedGuide'>) {
  const { nav, stadiumDetail, user } = rootStore;
  const [checked, setChecked] = useState(Number(stadiumDetail.info.guide_stage) === guideStages.seen);
  useOnGoBack(screen.navigation, blockBack);

  function toggle() {
    setChecked(!checked);
    if (!checked) saveStage(guideStages.seen);
  }
  function finish() {
    if (!nav.isTopRouter('StadiumInfoSettingVipPushSucceedGuide')) return;
    log({ path: ['运营功能', '查看招募使用教程', '完成招募使用教程'] });
    saveStage(guideStages.done);
    nav.replace('StadiumInfoSettingVipPushSucceedGuideIntro', {
      onOneKeyCreateQRCodeIntro: getParam(screen, 'onOneKeyCreateQRCodeIntro'),
    });
  }
  const bar = <BottomBar text="完成" missing={!checked && '请先勾选“已查看”'} onPress={finish} />;
  return (
    <CardPage onBackPress={blockBack} bottomBar={bar}>
      <PushedCard>
        <Box color="chosen" bcolor="brand" borderRadius={16} style={styles.bubble}>
          <Text {...line} bold size={32} role="heading">
            最后一步：现在去查看推送结果
          </Text>
          <Text {...line} bold style={styles.mt16}>
            1、查看球友端
          </Text>
          <Text
            {...line}
          >{`手机号${phoneText(user.info.mobile)} 登录球友端“Kovan运动App” 查看是否收到您推送的营销内容`}</Text>
          <Text {...line} style={styles.mt16}>
            <Text {...line} bold>
              2、查看短信
            </Text>
            <Text {...line} color="text2">
              (受电信运营商影响可能延时)
            </Text>
          </Text>
          <Text {...line}>{`手机号${phoneText(user.info.mobile)} 查看是否收到您推送的营销内容短信`}</Text>
          <Button
            row
            centerV
            height={100}
            accessibilityRole="checkbox"
            aria-checked={checked}
            onPress={toggle}
          >
            <Checkbox enable={checked} style={styles.mr16} />
            <Text {...line} bold>
              已查看 (选择后，点击“完成”)
            </Text>
          </Button>
        </Box>
      </PushedCard>
    </CardPage>
  );
}

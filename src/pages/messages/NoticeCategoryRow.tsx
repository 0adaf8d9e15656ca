import { Box } from 'kovan-component/Box';
import { Center, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { BILL_TYPE, BUSINESS, FINACY, WORK_ORDER } from 'kovan-util/constants';
import { formatTime } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import type { NoticeCategory } from '@/stores/messages/noticeService';
import { textOf } from './texts';

const system: { icon: GlyphName; fill: string; ink: string } = { icon: 'bell', fill: 'brand', ink: 'black' };
const pictures: Record<number, typeof system> = {
  [WORK_ORDER]: { icon: 'clipboard', fill: 'infoSoft', ink: 'info' },
  [BILL_TYPE]: { icon: 'calendar', fill: 'successSoft', ink: 'success' },
  [FINACY]: { icon: 'yuan', fill: 'chosen', ink: 'brandText' },
  [BUSINESS]: { icon: 'chart_line', fill: 'quietSoft', ink: 'black' },
};

const styles = createStyle({
  dot: { position: 'absolute', top: 0, right: 0 },
  words: { borderBottomWidth: 1, borderColor: colors.underline },
});

interface RowProps {
  category: NoticeCategory;
  onPress: () => void;
}

export const NoticeCategoryRow = observer(({ category, onPress }: RowProps) => {
  const { icon, fill, ink } = pictures[Number(category.list_type)] ?? system;
  const isUnread = Boolean(category.has_new) && rootStore.message.hasNew;
  return (
    <Row centerV height={160} style={styles.plr32} onPress={onPress}>
      <Center width={96} height={96} borderRadius={48} color={fill} style={styles.mr32}>
        <Icons name={icon} size={52} color={ink} />
        {isUnread && (
          <Box
            role="img"
            aria-label="有新消息"
            width={20}
            height={20}
            borderRadius={10}
            color="badge"
            style={styles.dot}
          />
        )}
      </Center>
      <Box flex spread height={160} style={[styles.ptb32, styles.words]}>
        <Row centerV>
          <Text size={36} lineHeight={50} color="black" numberOfLines={1} style={[styles.flex, styles.mr16]}>
            {textOf(category.title)}
          </Text>
          <Text size={24} color="text2">
            {formatTime('YYYY.MM.DD HH:mm', category.created_time)}
          </Text>
        </Row>
        <Text size={28} lineHeight={40} color="label" numberOfLines={1}>
          {textOf(category.content).replace(/\s*\n\s*/g, ' ')}
        </Text>
      </Box>
    </Row>
  );
});

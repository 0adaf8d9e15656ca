import { Text } from 'kovan-component/text';
import { confirm } from 'kovan-state/alerts';
import { groundName } from '@/stores/venue/business/grounds';
import { getGroundsText } from '@/stores/venue/business/texts';
import type { GroundEntry } from '@/stores/venue/business/types';

const red = (words: string) => <Text color="danger">{words}</Text>;

/** Asks whether to delete the court `name`. A new court with the number `number` will replace it. */
export const confirmGroundReplacement = (name: string, number: number) =>
  confirm({
    title: `确定删除“${name}”？`,
    danger: true,
    content: (
      <Text size={30} lineHeight={46} color="text2">
        {`1.删除后将默认新增“${groundName(number)}”\n`}
        2.上一页面的{red('"营业时间与价格"')}中的{red('"片场"')},若已经设置过，需要{red('重新选择')}哦
      </Text>
    ),
  });

export const confirmGroundRemoval = (grounds: GroundEntry[]) =>
  confirm({ title: '确定删除以下片场？', contentText: getGroundsText(grounds), danger: true });

import { Text } from 'kovan-component/text';
import { confirm } from 'kovan-state/alerts';
import { groundName } from '@/stores/venue/business/grounds';

const red = (words: string) => <Text color="danger">{words}</Text>;

/** Whether the ground of that name is to go, for a new one with that number. */
export const askRemoval = (name: string, number: number) =>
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

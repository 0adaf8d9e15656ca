import { Text } from 'kovan-component/text';
import type { AskOptions } from 'kovan-state/AlertBase';
import { toYuanWithFen } from 'kovan-util/money';
import type { ActivityAlert } from './types';

interface FeeTextProps {
  before?: string;
  fen?: number | string | null;
  after?: string;
}

const FeeText = ({ before, fen, after }: FeeTextProps) => (
  <Text size={30} lineHeight={46} color="text2">
    {before}
    <Text bold color="brandText">{`¥${toYuanWithFen(fen)}`}</Text>
    {after}
  </Text>
);

const width = 660;

/**
 * Returns the content of a dialog that explains how an activity's courts are paid for. `fen` is their full
 * price.
 */
export const courtFeeNotice = (fen?: number | string): AskOptions => ({
  width,
  title: '订场费支付保证',
  contentText: (
    <FeeText
      before="活动结束后，订场费用按场地费分摊方式从Kovan余额自动支付,发起人/参与人请保证Kovan余额不低于活动订场费用全额"
      fen={fen}
      after="(最终金额按分摊规则支付）"
    />
  ),
});

export function activityNotice({ title, content = '', fee }: ActivityAlert): AskOptions {
  const [before, after] = content.split('{{args}}');
  const hasFee = fee !== undefined && fee !== null;
  return {
    width,
    title,
    contentText: hasFee ? <FeeText before={before} fen={fee} after={after} /> : content,
  };
}

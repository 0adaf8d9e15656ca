/*
 * Sends a transfer and, while the daily limit blocks it, asks the manager whether to go on.
 * `sendPastLimit` turns each attempt into a limit or `undefined`, and `confirmPastLimit` shows
 * that limit in a `WithdrawLimitNotice`. Each agreement leads to one forced attempt.
 */
import { balanced } from 'kovan-component/DialogCard';
import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { confirm } from 'kovan-state/alerts';
import { trackScreen } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { withDefaults } from 'kovan-util/service';
import { DailyLimitFailure } from '@/stores/finance/sendTransfer';
import type { WithdrawLimitInfo } from '@/stores/finance/types';

const defaultLimit = { current_count: 0, total_count: 10, max_fee: 5000, type: 0 };

const styles = createStyle({ lines: { gap: 16 } });
const bodyText = { size: 28, lineHeight: 42, color: 'text2' };

export function WithdrawLimitNotice({ limit }: { limit: WithdrawLimitInfo }) {
  const { current_count, total_count, max_fee, type } = withDefaults(defaultLimit, limit);
  // `Number` makes both 0 and "0" choose the WeChat texts. Another number, such as 1, chooses
  // Alipay.
  const [rules, target] = Number(type) ? ['', '支付宝帐号'] : ['《腾讯微信支付》', '微信零钱'];
  return (
    <Column style={styles.lines}>
      <Text bold size={32} color="black">{`今日您已提现${current_count}次了！`}</Text>
      <Text {...bodyText} style={balanced}>
        {`据${rules}相关规定，为确保您的账户安全，用户每天最多只能提现${total_count}次至${target}，单笔提现金额不超过${max_fee}元。`}
      </Text>
      <Text {...bodyText}>请合理安排提现金额和次数~</Text>
    </Column>
  );
}

const confirmPastLimit = (limit: WithdrawLimitInfo) =>
  confirm({
    title: '重要提示',
    content: <WithdrawLimitNotice limit={limit} />,
    cancelText: '返回',
    confirmText: '确定继续',
  });

/** Sends a transfer. If the daily limit blocks it, resends it with `force` once the manager agrees. */
export async function sendPastLimit(send: (force: boolean) => Promise<unknown>) {
  // Taken before the first request, so that `isHere` refers to the screen on which the transfer
  // began.
  const isHere = trackScreen();
  // Never rejects: success and failures other than `DailyLimitFailure` both give `undefined`,
  // which ends the loop.
  const limitOf = (request: Promise<unknown>) =>
    request.then(
      () => undefined,
      (cause) => (cause instanceof DailyLimitFailure ? cause.limit : undefined),
    );
  let limit = await limitOf(send(false));
  // Checks `isHere` before asking, to keep the dialog off other screens, and again afterwards,
  // because the manager may leave while it is open.
  while (limit && isHere() && (await confirmPastLimit(limit)) && isHere()) limit = await limitOf(send(true));
}

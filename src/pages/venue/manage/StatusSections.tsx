import { Column, Row } from 'kovan-component/layout';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { isZero } from 'kovan-util/date';
import { markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { manageService } from '@/stores/venue/manageService';
import { Heading, Title } from './Heading';
import { SegmentedControl } from './SegmentedControl';
import { saveVenue } from './saveVenue';

const online = { label: '在线接单', dialogLabel: '"在线接单"', op: 2, online_status: 6 };
const phoneBooking = { label: '电话订场', dialogLabel: '电话订场', op: 1, online_status: 2 };

async function changeMode({ dialogLabel, op, online_status }: typeof online) {
  if (!(await confirm({ contentText: `是否确认场馆切换为\n${dialogLabel}？`, contentCenter: true }))) return;
  await saveVenue('venue.mode', {
    send: (id) => manageService.postOrderMode(id, op),
    // For an AI venue, don't set the status here, but wait for the reload: `online_status` also says whether
    // this is an AI venue, and only the servers know whether it still is one after the change.
    savedFields: rootStore.stadium.is_ai ? undefined : { online_status },
    successText: '操作成功',
  });
}

async function takeOffline() {
  const yes = await confirm({
    title: '确定场馆下线？',
    contentText:
      '下线后，球友无法订场！球友端App将不显示您的场馆，球友也无法在网上搜索到您的场馆，您将无法收到球友订场订单，再次上线需联系官方客服！',
    contentColor: 'danger',
    danger: true,
  });
  if (!yes) return;
  await saveVenue('venue.offline', {
    send: manageService.postOffline,
    savedFields: { stadium_status: 0 },
    successText: '下线成功',
  });
}

export const OrderMode = observer(() => {
  const { hasOpened, info, IsLimitAI } = rootStore.stadium;
  const status = Number(info.online_status);
  // `IsLimitAI` is false for a venue that was switched to phone bookings, but such a venue needs this section
  // to return to online orders. To go online for the first time, a venue has to complete the checklist of
  // `applyProgress` instead.
  const wasSwitchedToPhone = hasOpened && status === phoneBooking.online_status;
  // With `is_limit_ai`, only AI venues have this section. They keep it after a switch to phone bookings, and also
  // once they take online orders again: they may no longer be AI venues then.
  const isForAI = Number(info.setting?.is_limit_ai) > 0;
  const keepsSection = isForAI ? hasOpened && !isZero(info.ai_online_time) : wasSwitchedToPhone;
  if (!IsLimitAI() && !keepsSection) return null;
  return (
    <Column style={[styles.plr16, styles.pb16]}>
      <Row centerV height={96} style={styles.plr32}>
        <Title text="场馆状态" />
      </Row>
      <SegmentedControl
        label="场馆状态"
        options={[online, phoneBooking]}
        current={status >= 4 ? online : phoneBooking}
        onPress={(mode) => markHandled(changeMode(mode))}
      />
    </Column>
  );
});

/** Lets the manager take a WeChat venue offline. Only customer service can put it back online. */
export const OnlineStatus = observer(() => {
  const { info, wechatStadiumId } = rootStore.stadium;
  if (!wechatStadiumId) return null;
  return Number(info.stadium_status) === 1 ? (
    <Heading
      title="当前场馆状态：已上线"
      note="该状态下球友端球友可订场"
      value="我要下线"
      entry={{ act: () => markHandled(takeOffline()) }}
    />
  ) : (
    <Heading
      title="当前场馆状态：已下线"
      note="该状态下球友端球友无法订场"
      value="联系客服上线"
      entry={{ act: () => CompositeDialogs.tapContactCustomerService() }}
    />
  );
});

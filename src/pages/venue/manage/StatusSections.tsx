import { Column, Row } from 'kovan-component/layout';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { handled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { manageService } from '@/stores/venue/manageService';
import { changeVenue } from './changeVenue';
import { Halves } from './Halves';
import { Heading, Title } from './Heading';

const online = { label: '在线接单', asked: '"在线接单"', op: 2, online_status: 6 };
const byPhone = { label: '电话订场', asked: '电话订场', op: 1, online_status: 2 };

async function changeMode({ asked, op, online_status }: typeof online) {
  if (!(await confirm({ contentText: `是否确认场馆切换为\n${asked}？`, contentCenter: true }))) return;
  await changeVenue('venue.mode', {
    send: (id) => manageService.postOrderMode(id, op),
    // The same number says that it is an AI venue; whether it still is one, only the servers know.
    saved: rootStore.stadium.is_ai ? undefined : { online_status },
    done: '操作成功',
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
  await changeVenue('venue.offline', {
    send: manageService.postOffline,
    saved: { stadium_status: 0 },
    done: '下线成功',
  });
}

export const OrderMode = observer(() => {
  const { hasOpened, info, IsLimitAI } = rootStore.stadium;
  const status = Number(info.online_status);
  // Who has chosen the phone needs the way back. The first way online is the checklist.
  const isReturn = hasOpened && status === byPhone.online_status;
  const mayReturn = isReturn && !(Number(info.setting?.is_limit_ai) > 0);
  if (!IsLimitAI() && !mayReturn) return null;
  return (
    <Column style={[styles.plr16, styles.pb16]}>
      <Row centerV height={96} style={styles.plr32}>
        <Title text="场馆状态" />
      </Row>
      <Halves
        label="场馆状态"
        options={[online, byPhone]}
        current={status >= 4 ? online : byPhone}
        onPress={(mode) => handled(changeMode(mode))}
      />
    </Column>
  );
});

/** A WeChat venue goes offline by itself; only customer service brings it back. */
export const Listing = observer(() => {
  const { info, wechatStadiumId } = rootStore.stadium;
  if (!wechatStadiumId) return null;
  return Number(info.stadium_status) === 1 ? (
    <Heading
      title="当前场馆状态：已上线"
      note="该状态下球友端球友可订场"
      value="我要下线"
      entry={{ act: () => handled(takeOffline()) }}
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

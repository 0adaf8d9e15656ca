import { Box, Button } from 'kovan-component/Box';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { confirm, sendChange } from 'kovan-state/alerts';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useReloadOn } from '@/components/screen/useReloadOn';
import {
  bindEvents,
  type CabinetDoor,
  doorsPerPage,
  wireBindService,
} from '@/stores/restringing/wireBindService';

const styles = createStyle({
  rows: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, paddingHorizontal: 16, paddingTop: 16 },
  door: { width: 351, height: 216, borderRadius: 16, padding: 24 },
  handle: { position: 'absolute', right: 24, top: 72, width: 12, height: 72, borderRadius: 6 },
});

export async function openDoor({ id, name }: CabinetDoor) {
  if (!(await confirm({ title: '确认开门？', contentText: `柜门${name}` }))) return;
  await sendChange('restringing.openDoor', {
    send: () => wireBindService.getEquipmentSaleCounterOpen(id),
    successText: ({ data }) => String(data || '门已打开'),
    repeatGuard: { key: `cabinet door ${id}`, action: '开门', shownIn: '柜门' },
  });
}

function Door({ door }: { door: CabinetDoor }) {
  const isFree = !Number(door.bill_id);
  return (
    <Button spread color="white" style={styles.door} onPress={() => openDoor(door)}>
      <Text bold size={64} lineHeight={72} color="black" numberOfLines={1}>
        {door.name}
      </Text>
      <Box row>
        <Status kind={isFree ? 'past' : 'next'}>{isFree ? '未使用' : '已使用'}</Status>
      </Box>
      <Box color={isFree ? 'underline' : 'brand'} style={styles.handle} />
    </Button>
  );
}

/** The doors of the racket cabinet. A tap opens a door, whether it is in use or not. */
export const DoorList = observer(({ type, isShown }: { type: number; isShown: boolean }) => {
  const query = { stadium_id: currentScope().venue, type };
  const getRef = useReloadOn(bindEvents.orders, 'pull', isShown);
  return (
    <RefreshView<CabinetDoor>
      flex
      queryKey={query}
      perpage={doorsPerPage}
      getRef={getRef}
      api={(page) => wireBindService.getEquipmentSaleCounterList({ ...query, page })}
      empty="暂无设备"
      listStyle={styles.rows}
      renderItem={({ item }) => <Door door={item} />}
    />
  );
});

import { Box } from 'kovan-component/Box';
import { DropdownMenu } from 'kovan-component/DropdownMenu';
import { Row } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { createStyle, getSize } from 'kovan-style/style';
import {
  EQUIPMENT_COMMON_LIGHT,
  EQUIPMENT_DOOR,
  EQUIPMENT_OPEN_LAMP,
  EQUIPMENT_TOGGLE_PLAY_CTRL,
} from 'kovan-util/constants';
import { formatTime } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { useDebouncedSearch } from '@/components/form/useDebouncedSearch';
import { FullHeightCard } from '@/components/list/ListCard';
import { equipmentApi } from '@/stores/equipment/equipmentApi';
import type { EquipmentOptRecord } from '@/stores/equipment/types';
import { PersonRecordRow } from '../PersonRecordRow';
import { type NameLookup, sentenceOf } from './sentence';

const equipmentTypes = [
  { label: '全部设备', value: 0 },
  { label: '智能门', value: EQUIPMENT_DOOR },
  { label: 'AI开闭场', value: EQUIPMENT_TOGGLE_PLAY_CTRL },
  { label: '智慧片场灯', value: EQUIPMENT_OPEN_LAMP },
  { label: '智能路灯', value: EQUIPMENT_COMMON_LIGHT },
  { label: 'AI语音广播', value: 99 },
];

const pageSize = 12;

const styles = createStyle({
  bar: { paddingLeft: 16, paddingVertical: 8 },
  // Fits the longest label, so that the search field keeps its width.
  kind: { width: 224, gap: 4 },
  // Covers the search bar and the full width, so that all equipment types fit even on a short phone.
  menu: { left: 16, width: 718, maxWidth: 718, maxHeight: '85%', marginTop: getSize(-96) },
});

const names: NameLookup = {
  ground: (id) => rootStore.ground.groundNameById(id),
  light: (id) => rootStore.equipmentSub.lightById(id)?.name ?? '',
};

/** Loads the names of courts and lights: the log only has their ids. */
function loadNames() {
  const { ground, equipmentSub } = rootStore;
  ignoreFailure(ground.fetchListWithCache());
  for (const kind of [EQUIPMENT_OPEN_LAMP, EQUIPMENT_COMMON_LIGHT])
    if (!equipmentSub.rows[kind]) ignoreFailure(equipmentSub.fetchList(kind));
}

const LogRow = observer(({ record }: { record: EquipmentOptRecord }) => (
  <PersonRecordRow
    showsInitial
    name={record.username}
    mobile={record.user_mobile}
    avatar={record.avatar}
    badge={Number(record.is_main) > 0 && <Status kind="next">主账号</Status>}
    time={formatTime('YYYY-MM-DD HH:mm:ss', record.created_time)}
    text={sentenceOf(record, names)}
  />
));

/** Log of who operated the venue's equipment. */
export default observer(function LogPage() {
  // `choiceCount` makes the list reload even if the same equipment type is chosen again.
  const [{ value: type, label, choiceCount }, setKind] = useState({ ...equipmentTypes[0], choiceCount: 0 });
  const [search_value, search] = useState('');
  const onSearchChange = useDebouncedSearch(search);
  const color = type > 0 ? 'brand' : 'text2Dark';
  const query = { stadium_id: currentScope().venue, type, search_value };
  return (
    <SafeView>
      <Box row centerV style={styles.bar}>
        <SearchField
          placeholder="搜索用户姓名、手机号"
          returnKeyType="done"
          onChange={onSearchChange}
          style={styles.flex}
        />
        <DropdownMenu
          menuList={equipmentTypes}
          label="label"
          content={label}
          modalStyle={styles.menu}
          onPress={(kind) => setKind({ ...kind, choiceCount: choiceCount + 1 })}
        >
          <Row center height={88} style={styles.kind}>
            <Text size={28} color={color}>
              {label}
            </Text>
            <Icons name="arrow_down" size={24} color={color} />
          </Row>
        </DropdownMenu>
      </Box>
      <FullHeightCard>
        <RefreshView<EquipmentOptRecord>
          flex
          queryKey={[query, choiceCount]}
          perpage={pageSize}
          api={(page) => {
            loadNames();
            return equipmentApi.getEquipmentCtrolRecordList({ ...query, page, pageSize });
          }}
          empty={search_value ? '找不到符合结果' : '暂无资料'}
          renderItem={({ item }) => <LogRow record={item} />}
        />
      </FullHeightCard>
    </SafeView>
  );
});

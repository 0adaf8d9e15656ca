import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { markHandled } from 'kovan-util/failure';
import { mobileFormat } from 'kovan-util/phone';
import { type Entry, openEntry } from '@/components/entry';
import { loadMemberToOpen } from '@/components/people/openMember';
import { VipAvatar } from '@/components/people/VipAvatar';
import type { ApiRowItem } from '@/stores/orders/detailTypes';

const styles = createStyle({
  row: { height: 160, paddingHorizontal: 28, gap: 24 },
  names: { flex: 1, gap: 12, alignItems: 'baseline', marginBottom: 48 },
  name: { flexShrink: 1 },
  phone: {
    position: 'absolute',
    left: 148,
    bottom: 0,
    height: 88,
    paddingBottom: 32,
    paddingRight: 24,
    gap: 8,
  },
});

function personEntry(id: number, isMember: boolean): Entry {
  const { nav, stadiumCUser } = rootStore;
  const to = isMember ? 'StadiumInfoSettingVipInfo' : 'StadiumInfoSettingUserInfo';
  const loadAndOpen = async () => {
    const item = await (isMember ? loadMemberToOpen(id) : stadiumCUser.fetchUserInfo(id));
    nav.push(to, { item });
  };
  return { to, open: () => nav.guard(to, undefined, () => nav.exists(to) && markHandled(loadAndOpen())) };
}

/**
 * Row for a player. A tap opens the player's page. The phone number, placed over the row, is a separate
 * button that calls the player.
 */
export function PlayerRow({ row: { name, value, desc, icon, click } }: { row: ApiRowItem }) {
  const { id, is_vip, user_id } = click?.param ?? {};
  const canOpen = Boolean(Number(id)) && !click?.disable;
  const isMember = canOpen && Number(is_vip) > 0;
  const entry = personEntry(Number(id), isMember);
  const call = Number(user_id) ? () => rootStore.stadiumCUser.dialPhone(user_id, desc) : undefined;
  return (
    <Column>
      <Row centerV style={styles.row} onPress={canOpen ? () => openEntry(entry) : undefined}>
        <VipAvatar uri={rootStore.file.commonUrl(icon)} vip={isMember} size={96} imageSize={88} />
        <Row style={styles.names}>
          <Text bold size={32} color="black" numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text size={28} color="text2" numberOfLines={1} style={styles.name}>
            {value}
          </Text>
        </Row>
        {canOpen && <Icons name="arrow_right" size={28} color="hint" />}
      </Row>
      {desc || call ? (
        <Row
          centerV
          style={styles.phone}
          pointerEvents={call ? undefined : 'none'}
          accessibilityLabel={call && `拨打 ${mobileFormat(desc)}`}
          onPress={call}
        >
          <Icons name="phone" size={32} color="text2" />
          <Text size={30} color="text2">
            {mobileFormat(desc)}
          </Text>
        </Row>
      ) : null}
    </Column>
  );
}

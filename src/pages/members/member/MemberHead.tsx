import { Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import type { VenueMember } from '@/stores/members/memberService';
import { countsOf } from '@/stores/members/stadiumCMember';
import { PersonHead } from './PersonHead';

/** Shows who the member is and how often they play, with a link to the cards that they have bought. */
export function MemberHead({ member, onEdit }: { member: VenueMember; onEdit: () => unknown }) {
  const { user_id } = member;
  const salesParams = { info: member, user_id, single: true, params: { user_id } };
  return (
    <>
      <PersonHead person={{ ...member, ...countsOf(member) }} isMember edit="编辑会员资料" onEdit={onEdit} />
      <Button
        row
        centerV
        height={96}
        style={styles.plr48}
        onPress={() => rootStore.nav.open('StadiumInfoSettingVipInfoRechargeList', salesParams)}
      >
        <Text bold size={32} color="white" style={styles.flex}>
          会员卡
        </Text>
        <Text size={28} color="text2Dark" style={styles.mr8}>
          购卡次数 <Text color="white">{member.vip_buy_count ?? 0}</Text>
        </Text>
        <Icons name="arrow_right" size={28} color="text2Dark" />
      </Button>
    </>
  );
}

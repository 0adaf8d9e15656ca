import { Box, Button } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { Figure } from '@/components/Amount';
import { enter } from '@/components/entry';
import { VipAvatar } from '@/components/VipAvatar';
import type { VenueMember } from '@/stores/members/memberService';
import { MemberName } from '../MemberName';
import { avatarOf, lastBookingOf } from '../memberText';

const styles = createStyle({
  person: { paddingLeft: 48, paddingRight: 24, paddingTop: 32, gap: 24 },
  phone: { alignSelf: 'flex-start', gap: 8 },
  figures: { marginHorizontal: 32, paddingVertical: 24 },
});

const Count = ({ label, value }: { label: string; value: string | number }) => (
  <Box flex centerH>
    <Figure value={value} size={40} room={10} />
    <Text size={28} color="text2">
      {label}
    </Text>
  </Box>
);

/** Who the member is, how often they come, and the way to the cards that they have bought. */
export function MemberHead({ member, onEdit }: { member: VenueMember; onEdit: () => unknown }) {
  const { user_id, mobile } = member;
  const sales = { info: member, user_id, single: true, params: { user_id } };
  return (
    <>
      <Box row centerV style={styles.person}>
        <VipAvatar uri={avatarOf(member)} size={100} imageSize={92} />
        <Box flex style={styles.pt20}>
          <MemberName member={member} size={36} />
          <Button
            row
            centerV
            height={88}
            accessibilityLabel={`拨打 ${mobile}`}
            style={styles.phone}
            onPress={() => rootStore.stadiumCUser.dialPhone(user_id, mobile)}
          >
            <Icons name="phone" size={32} color="brand" />
            <Text size={30} color="text2Dark">
              {mobile}
            </Text>
          </Button>
        </Box>
        <IconButton name="edit" color="brand" accessibilityLabel="编辑会员资料" onPress={onEdit} />
      </Box>
      <Card zeroMargin row color="white" style={styles.figures}>
        <Count label="最近订场" value={lastBookingOf(member)} />
        <Count label="打球次数" value={member.play_count ?? 0} />
        <Count label="订场次数" value={member.bill_count ?? 0} />
      </Card>
      <Button
        row
        centerV
        height={96}
        style={styles.plr48}
        onPress={() => enter({ to: 'StadiumInfoSettingVipInfoRechargeList', params: sales })}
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

import { Box, Button } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Navigator } from 'kovan-state/navigator';
import { linkTo } from 'kovan-state/routes';
import { createStyle } from 'kovan-style/style';
import { screenScale } from 'kovan-style/units';
import { phoneText } from 'kovan-util/phone';
import { useRef } from 'react';
import type { View } from 'react-native';
import type { StaffSubAccount } from '@/stores/staff/types';
import { positions } from './positions';
import { statusOf } from './statuses';

const styles = createStyle({
  record: { paddingHorizontal: 32, paddingTop: 28, paddingBottom: 24, gap: 16 },
  tag: { minHeight: 44, paddingHorizontal: 16, borderWidth: 2, borderRadius: 8, flexShrink: 1 },
  value: { flexShrink: 1, marginLeft: 32 },
  status: { paddingRight: 32, gap: 10 },
});

const Label = ({ text }: { text: string }) => (
  <Text size={28} color="text2">
    {text}
  </Text>
);

const Line = ({ label, value, bold }: { label: string; value: string; bold?: boolean }) => (
  <Box row spread centerV>
    <Label text={label} />
    <Text right size={32} bold={bold} color="black" numberOfLines={2} style={styles.value}>
      {value}
    </Text>
  </Box>
);

function PositionTag({ position }: { position: string }) {
  const { edge = 'hint', color = 'text2' } = positions.find(({ text }) => text === position) ?? {};
  if (!position) return <Box />;
  return (
    <Box center bcolor={edge} style={styles.tag}>
      <Text size={26} color={color}>
        {position}
      </Text>
    </Box>
  );
}

interface StaffCardProps {
  account: StaffSubAccount;
  navigation: Navigator;
  /**
   * Called when the status is tapped. `top` is the distance of the status from the top of the screen, in
   * screen units (see `getSize`).
   */
  onStatus: (top: number) => void;
}

export function StaffCard({ account, navigation, onStatus }: StaffCardProps) {
  const area = useRef<View>(null);
  const { label, dot, color } = statusOf(account);
  return (
    <Card color="white" style={styles.mt16}>
      <Button
        navigation={navigation}
        {...linkTo('UsersEdit', { account_id: account.id, title: '编辑子账号' })}
        style={styles.record}
      >
        <Box row spread centerV>
          <PositionTag position={account.position} />
          <Text size={30} bold={500} color="brandText" style={styles.ml32}>
            修改
          </Text>
        </Box>
        <Line label="姓名" value={account.username} />
        <Line label="绑定登录手机号" value={phoneText(account.mobile)} bold />
      </Button>
      <Box height={2} color="underline" style={styles.mlr32} />
      <Box row spread centerV style={styles.pl32}>
        <Label text="账号状态" />
        <Button
          row
          right
          centerV
          innerRef={area}
          width={200}
          height={96}
          accessibilityLabel={`${account.username}的账号状态：${label}`}
          style={styles.status}
          onPress={() => area.current?.measureInWindow((_, y) => y && onStatus(y / screenScale))}
        >
          <Box width={12} height={12} borderRadius={6} color={dot} />
          <Text size={32} color={color}>
            {label}
          </Text>
          <Icons name="arrow_down" size={28} color="hint" />
        </Button>
      </Box>
    </Card>
  );
}

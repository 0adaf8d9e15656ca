import { BottomBar } from 'kovan-component/BottomBar';
import { Box, Button } from 'kovan-component/Box';
import { formatDecimal } from 'kovan-component/dialogInput';
import { ItemInput } from 'kovan-component/itemInput';
import { Card } from 'kovan-component/layout';
import { PickerField, PickerRow } from 'kovan-component/PickerRow';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { RedPacketTypeIcon } from 'kovan-red-package/icons';
import { fetchWith } from 'kovan-state/alerts';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { pickerWithCustom } from 'kovan-state/picker/pickers';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { typedYuanToFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Price } from '@/components/Amount';
import { SummaryDialog } from '@/components/dialog/SummaryDialog';
import { CountedText } from '@/components/form/CountedText';
import { CardPage, Group } from '@/components/form/FormPage';
import { doneKeyProps, useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { OpenFromChatNotice } from './OpenFromChatNotice';
import { defaultTitle, maxTitleLength, PacketForm, playerLabel, type RedPacketRoom } from './PacketForm';

const days = Array.from({ length: 30 }, (_, at) => String(at + 1));

const styles = createStyle({
  explain: { minHeight: 88, paddingHorizontal: 48, gap: 12 },
  kind: { minHeight: 88, paddingHorizontal: 32 },
  label: { gap: 12 },
  members: { paddingHorizontal: 32, paddingVertical: 20 },
  title: { height: 240, paddingHorizontal: 32, paddingVertical: 24, gap: 12 },
  note: { paddingHorizontal: 48 },
});

const CreateForm = observer(({ navigation, room }: { navigation: Navigator; room: RedPacketRoom }) => {
  const [store] = useState(() => new PacketForm(room));
  const { data, isSpecial, memberCount } = store;
  const leave = useLeaveQuestion(navigation, () => store.isChanged);
  const form = useForm(store, { rules: store.rules, send: confirm, pickers: { user: pickUser } });
  useEffect(() => void ignoreFailure(store.loadMemberCount()), [store]);

  async function confirm() {
    if (!isSpecial && memberCount === undefined)
      await fetchWith('redPacket.members', store.loadMemberCount).catch(store.rejectWith);
    if (navigation.isFocused() && form.check())
      SummaryDialog.show({ title: '红包确认', rows: store.summary, send });
  }

  async function send() {
    await store.submit();
    leave();
  }

  async function pickDays() {
    const at = await pickerWithCustom(data.expired_time - 1, days, '选择红包有效期（天）');
    if (at !== undefined) store.setAttr('expired_time')(at + 1);
  }

  function pickUser() {
    rootStore.nav.open('SelectRedPacketReceiveUserPage', {
      stadium_id: store.venue,
      club_id: store.clubId,
      group_id: store.billId,
      user_id: data.user?.user_id,
      onSelectUser: store.setAttr('user'),
    });
  }

  const amount = isSpecial ? '金额' : '总金额';
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="发送红包"
          busy={form.busy}
          missing={form.missing}
          onMissing={form.submit}
          onPress={form.submit}
        >
          <Price fen={typedYuanToFen(data.total_fee) || 0} />
        </BottomBar>
      }
    >
      <Button row centerV style={styles.explain} onPress={() => rootStore.nav.open('WhatIsRedPacketPage')}>
        <Icons name="help" size={32} color="brand" />
        <Text size={28} color="brand">
          什么是馆长红包？
        </Text>
      </Button>
      <Group>
        <ItemInput
          {...form.field('total_fee', isSpecial ? undefined : 'total_count')}
          label={
            <Box row centerV style={styles.label}>
              <RedPacketTypeIcon type={data.packet_type} />
              <Text size={30} color="text2">
                {amount}
              </Text>
            </Box>
          }
          accessibilityLabel={amount}
          placeholder="0.00"
          suffix="元"
          keyboardType="decimal-pad"
          format={formatDecimal}
        />
        <Button row centerV style={styles.kind} onPress={store.switchPacketType}>
          <Text size={28} color="text2">
            当前为{isSpecial ? '指定人' : '拼手气'}红包，
            <Text color="brandText">改为{isSpecial ? '拼手气' : '指定人'}红包</Text>
          </Text>
        </Button>
        <ItemInput
          {...form.field('total_count', 'title')}
          label="红包个数"
          placeholder="填写个数"
          suffix="个"
          keyboardType="number-pad"
          editable={!isSpecial}
          topline
        />
        {isSpecial && (
          <PickerField
            label="指定人"
            placeholder="选择指定人"
            value={data.user && playerLabel(data.user)}
            onPress={pickUser}
          />
        )}
        <Text size={26} color="text2" style={styles.members}>
          本群共{memberCount ?? '--'}人
        </Text>
      </Group>
      <Card color="white" style={styles.title}>
        <CountedText
          {...form.field('title')}
          {...doneKeyProps}
          defaultValue={data.title}
          limit={maxTitleLength}
          accessibilityLabel="祝福语"
          placeholder={defaultTitle}
        />
      </Card>
      <Group>
        <PickerRow divide label="领取后红包有效期" value={`${data.expired_time}天`} onPress={pickDays} />
      </Group>
      <Text size={26} lineHeight={38} color="text2Dark" style={styles.note}>
        24h营业AI场馆新增营业时间无法使用
      </Text>
    </CardPage>
  );
});

/** Lets the manager send a red packet to the chat from which this page was opened. */
export default function CreateRedPacketPage(screen: ScreenProps<'CreateRedPacketPage'>) {
  const room = getParams(screen);
  if (room.group_id || room.club_id) return <CreateForm navigation={screen.navigation} room={room} />;
  return <OpenFromChatNotice text="请从群聊里发红包" navigation={screen.navigation} />;
}

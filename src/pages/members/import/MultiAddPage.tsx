import { Box } from 'kovan-component/Box';
import { LongList } from 'kovan-component/list/LongList';
import { SafeView } from 'kovan-component/SafeView';
import { Empty } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { isChanging, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { today } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { TwoButtonBar } from '@/components/people/TwoButtonBar';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { afterListChange } from '@/stores/members/changes';
import { type ImportRow, memberService } from '@/stores/members/memberService';
import { VipMemberItem } from '../list/VipMemberItem';

const styles = createStyle({
  end: { gap: 16, paddingVertical: 32 },
});

const changeName = 'members.importSheet';

const discardQuestion = { title: '确定放弃导入的数据吗？', cancelText: '不放弃', danger: true };

const dash = <Box width={64} height={2} color="lineDark" />;
const end = (
  <Box row center style={styles.end}>
    {dash}
    <Text size={26} color="text2Dark">
      我是有底线的
    </Text>
    {dash}
  </Box>
);

const renderRow = ({ item }: { item: ImportRow }) => (
  <VipMemberItem item={{ ...item, user_id: 0, created_time: today() }} />
);

/**
 * Shows the members read from a spreadsheet, so that the manager can check them before adding them all at
 * once.
 */
export default observer(function MultiAddPage(screen: ScreenProps<'StadiumInfoSettingVipMultiAdd'>) {
  const { navigation } = screen;
  // Accept only a list: a link passes every parameter as a string.
  const [rows] = useState(() => [getParam(screen, 'memberList')].find(Array.isArray) ?? []);
  const isImported = useRef(false);
  const leave = useLeaveQuestion(navigation, () => rows.length > 0 && !isImported.current, discardQuestion);

  async function submit() {
    await sendChange(changeName, {
      send: () => memberService.postSheetRows(rows),
      onSuccess: () => {
        isImported.current = true;
      },
      message: '正在处理中',
      successText: '会员数据导入成功',
      reload: afterListChange,
      // Guard against a second import. With hundreds of members, the request may time out, which leaves it
      // unclear whether they were added.
      repeatGuard: { key: `members ${currentScope().venue}`, action: '导入', shownIn: '会员列表' },
    });
    leave();
  }

  const bar = (
    <TwoButtonBar
      prefix="共添加"
      count={rows.length}
      other={{ text: '返回', onPress: () => navigation.goBack() }}
      text="检查无误，导入"
      disabled={!rows.length}
      busy={isChanging(changeName)}
      onPress={() => ignoreFailure(submit())}
    />
  );
  return (
    <SafeView bottomBar={bar}>
      {rows.length ? (
        <LongList
          tabIndex={0}
          data={rows}
          keyExtractor={(_, index) => String(index)}
          renderItem={renderRow}
          contentContainerStyle={styles.pt16}
          ListFooterComponent={end}
        />
      ) : (
        <Empty text="暂无会员信息" />
      )}
    </SafeView>
  );
});

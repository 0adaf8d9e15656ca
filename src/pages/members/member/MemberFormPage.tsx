import { DangerButton } from 'kovan-component/ActionButton';
import { BottomBar } from 'kovan-component/BottomBar';
import { Box, Button } from 'kovan-component/Box';
import { ItemBase, ItemInput } from 'kovan-component/itemInput';
import type { SafeViewHandle } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import { confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { SummaryDialog } from '@/components/dialog/SummaryDialog';
import { CardPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import type { VenueMember } from '@/stores/members/memberService';
import { RemarkField } from './fields';
import { formatPhoneInput, MemberForm, NOT_NOTICE_CONFIRM_VIP_INFO, rules } from './MemberForm';

function SkipSummaryCheckbox() {
  const [isTicked, setTicked] = useState(false);
  const toggle = () => {
    setTicked(!isTicked);
    rootStore.stadium.setCacheWithStadiumId(NOT_NOTICE_CONFIRM_VIP_INFO, !isTicked);
  };
  return (
    <Button row centerV height={88} accessibilityRole="checkbox" aria-checked={isTicked} onPress={toggle}>
      <Checkbox enable={isTicked} />
      <Text size={28} color="text2" style={styles.ml16}>
        不再提醒确认会员信息
      </Text>
    </Button>
  );
}

async function confirmSummary({ data }: MemberForm, addsAnother: boolean) {
  if (addsAnother && (await rootStore.stadium.getCacheWithStadiumId(NOT_NOTICE_CONFIRM_VIP_INFO, false)))
    return true;
  return SummaryDialog.show({
    title: '会员信息确认',
    rows: () => [
      ['会员名称', data.vip_name],
      ['绑定手机号', data.mobile],
      ['备注', data.description],
    ],
    ...(addsAnother && { more: <SkipSummaryCheckbox />, confirmText: '确定，继续添加' }),
  });
}

export interface MemberFormParams {
  item?: VenueMember;
  fromPage?: RouteName;
}

/**
 * Form that adds members one after another or, if `item` is given, edits that member. After the member is
 * deleted, the app returns to the list `fromPage`.
 */
export default observer(function MemberFormPage(screen: ScreenProps<'StadiumInfoSettingVipAdd'>) {
  const { item, fromPage = 'StadiumInfoSettingVip' } = getParams(screen);
  const { nav } = rootStore;
  const [store] = useState(() => new MemberForm(item));
  const page = useRef<SafeViewHandle>(null);
  const leave = useLeaveQuestion(screen.navigation, () => store.isChanged);
  const form = useForm(store, { rules, send: () => void markHandled(save(false)) });

  async function save(addsAnother: boolean) {
    const confirmMember = () => confirmSummary(store, addsAnother);
    if (!(await confirmMember())) return;
    await store.save(addsAnother, confirmMember);
    if (!addsAnother) leave();
  }

  async function remove() {
    if (!(await confirm({ title: '您确定要删除该会员吗？', danger: true }))) return;
    await store.remove();
    // If the list isn't open below this page, first close the deleted member's pages: going back from the
    // list mustn't lead to them.
    if (!nav.containRouter(fromPage))
      nav.goBack(
        nav.secondRoute?.name === 'StadiumInfoSettingVipInfo' ? 'StadiumInfoSettingVipInfo' : undefined,
      );
    nav.navigate(fromPage);
  }

  const busy = store.loading('submit');
  const bar = store.id ? (
    <BottomBar text="保存" busy={busy} missing={form.missing} onMissing={form.submit} onPress={form.submit} />
  ) : (
    <BottomBar
      text="保存并继续添加"
      busy={busy}
      other={{ text: '保存', onPress: form.submit }}
      missing={form.missing}
      onMissing={() => form.check()}
      onPress={() => form.check() && markHandled(save(true))}
    />
  );
  return (
    <CardPage ref={page} bottomBar={bar}>
      <Group>
        <ItemInput
          {...form.field('vip_name', store.isNumberLocked ? 'description' : 'mobile')}
          label="备注名（会员名称）"
          width={290}
          placeholder="例：张三-教练"
        />
        {store.isNumberLocked ? (
          <ItemBase label="绑定手机号" width={290} onPress={() => toastInfo('暂不支持手机号修改')}>
            <Text size={32} color="text2">
              {store.data.mobile}
            </Text>
          </ItemBase>
        ) : (
          <ItemInput
            {...form.field('mobile', 'description')}
            label="绑定手机号"
            width={290}
            placeholder="填写会员手机号"
            keyboardType="phone-pad"
            format={formatPhoneInput}
          />
        )}
      </Group>
      <RemarkField {...form.field('description')} onFocus={() => page.current?.scrollToEndWithDelay()} />
      {store.add_count > 0 && (
        <Box centerH aria-live="polite">
          <Box color="raisedDark" borderRadius={32} style={[styles.plr32, styles.ptb12]}>
            <Text size={28} color="white">
              已添加<Text color="brand">{store.add_count}</Text>个，当前第
              <Text color="brand">{store.add_count + 1}</Text>个
            </Text>
          </Box>
        </Box>
      )}
      {store.canDelete && (
        <DangerButton style={styles.mlr16} onPress={() => markHandled(remove())}>
          删除该会员
        </DangerButton>
      )}
    </CardPage>
  );
});

import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { staffPageSize, staffService } from '@/stores/staff/staffService';
import type { StaffSubAccount } from '@/stores/staff/types';
import { StaffCard } from './StaffCard';
import { StatusMenu } from './StatusMenu';
import { type StaffStatus, statusOf } from './statuses';

export default observer(function UsersListPage({ navigation }: ScreenProps) {
  const { users } = rootStore;
  const { venue } = currentScope();
  const rows = useRef<PagedList<StaffSubAccount>>(null);
  const [menu, setMenu] = useState<{ account: StaffSubAccount; top: number }>();
  const close = () => setMenu(undefined);
  useEffect(() => navigation.addListener('blur', () => setMenu(undefined)), [navigation]);

  function saveListRef(list: PagedList<StaffSubAccount>) {
    rows.current = list;
    users.setListRef(list);
  }

  async function choose(account: StaffSubAccount, { value, label }: StaffStatus) {
    if (statusOf(account).value === value) {
      close();
      return toastInfo('无需变更状态');
    }
    if (!(await confirm({ title: `确认变更账号状态为“${label}”？` }))) return;
    await ignoreFailure(
      users
        .changeStatus(account, value, () => rows.current?.pullRow(account.id))
        // Show the new status immediately: reloading the row may take a while, or fail.
        .then(() => rows.current?.changeRow(account.id, { member_status: value })),
    );
    close();
  }

  return (
    <SafeView>
      <RefreshView<StaffSubAccount>
        flex
        queryKey={venue}
        perpage={staffPageSize}
        api={(page) => staffService.getUsers(venue, page)}
        getRef={saveListRef}
        empty={{ text: '暂无子账号', hint: '点右上角添加，员工就能用自己的手机号登录' }}
        renderItem={({ item: account }) => (
          <StaffCard
            account={account}
            navigation={navigation}
            onStatus={(top) => setMenu({ account, top })}
          />
        )}
      />
      {menu && (
        <StatusMenu top={menu.top} onChoose={(status) => choose(menu.account, status)} onClose={close} />
      )}
    </SafeView>
  );
});

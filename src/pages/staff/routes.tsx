import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { page } from '@/components/screen/page';

const key = 'stadium-role-manage';

const add = (
  <HeaderAction
    action={{ path: ['管理功能', '经营管理', '添加子账号'] }}
    onPress={() => rootStore.nav.navigate('UsersAdd')}
  >
    添加子账号
  </HeaderAction>
);

export const usersRoutes = {
  UsersList: page(() => import('./UsersListPage'), '账号管理', { key, header: { right: add } }),
  UsersAdd: page(() => import('./UsersAddPage'), '添加子帐号', { key, label: '账号管理 - 添加子账号' }),
  UsersEdit: page<{ account_id: number }>(() => import('./UsersEditPage'), '添加子帐号', {
    key,
    label: '账号管理 - 编辑子账号',
    address: ['account_id'],
  }),
  UsersDetail: page<{ id: number }>(() => import('./UsersDetailPage'), '', {
    key,
    label: '账号管理 - 子账号详情',
    needs: 'id',
  }),
};

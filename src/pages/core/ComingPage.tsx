import { askLogout } from '@/components/askLogout';
import { NoticePage } from './NoticePage';

/** Stands where a person is led to a screen that the app doesn't have yet. */
export default () => (
  <NoticePage
    picture="robot"
    title="场馆入驻功能即将上线"
    content="您还没有可以管理的场馆，入驻后即可在这里使用。"
    action={{ text: '退出登录', onPress: askLogout }}
  />
);

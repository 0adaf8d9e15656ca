import { BrandButton } from 'kovan-component/button';
import { askLogout } from '@/components/askLogout';
import { NoticePage } from './NoticePage';

/** Stands where a person is led to a screen that the app doesn't have yet. */
export default () => (
  <NoticePage
    icon="stadium"
    title="场馆入驻功能即将上线"
    content="您还没有可以管理的场馆，入驻后即可在这里使用。"
  >
    <BrandButton width={400} onPress={askLogout}>
      退出登录
    </BrandButton>
  </NoticePage>
);

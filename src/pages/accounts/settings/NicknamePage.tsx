import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { FieldEditor, type TextRules } from '@/components/fieldEditor/FieldEditor';
import { reloadUser } from '@/stores/accounts/profile';
import { callIfFunction } from './callIfFunction';

const rules: TextRules = [{ field: 'text', test: 'required', message: '请输入昵称' }];

export default observer(function NicknamePage(screen: ScreenProps<'Nickname'>) {
  const { setting, user } = rootStore;
  const save = async (name: string) => {
    await setting.saveUsername(name, reloadUser);
    callIfFunction(getParam(screen, 'callback'), name);
  };
  return (
    <FieldEditor
      navigation={screen.navigation}
      placeholder="请输入昵称"
      saved={user.info.username}
      rules={rules}
      save={save}
    />
  );
});

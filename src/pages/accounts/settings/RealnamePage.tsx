import { CustomItem } from 'kovan-component/item';
import { ItemInput } from 'kovan-component/itemInput';
import { FormBase } from 'kovan-state/FormBase';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { checkIDCard } from '@/stores/accounts/idCard';
import { verifyRealname } from '@/stores/accounts/profile';
import { callIfFunction } from './callIfFunction';

/**
 * Called once the screen has closed: `goNext` after a successful verification, `goBack` if the user left
 * without one.
 */
export type RealnameCallbacks = Partial<Record<'goNext' | 'goBack', () => unknown>>;

const rules = [
  { field: 'name', test: 'required', message: '请输入真实姓名' },
  { field: 'idcard', test: 'required', message: '请输入身份证号码' },
  { field: 'idcard', test: checkIDCard, message: '身份证号码格式错误' },
] as const;

const row = { labelColor: 'black', labelFontSize: 32, style: { textAlign: 'right' } } as const;

export default observer((screen: ScreenProps<'Realname'>) => {
  const { nav, user } = rootStore;
  const { goNext, goBack } = getParams(screen);
  const [store] = useState(() => new FormBase({ name: '', idcard: '' }));
  useOnGoBack(screen.navigation, () => {
    nav.goBack();
    callIfFunction(goBack);
  });
  const send = async () => {
    await verifyRealname(store.data);
    nav.goBack();
    callIfFunction(goNext);
  };
  const form = useForm(store, { rules, send });
  return (
    <FormPage form={form} button="提交认证">
      <Group>
        <ItemInput {...form.field('name', 'idcard')} {...row} label="姓名" placeholder="输入真实姓名" />
        <ItemInput {...form.field('idcard')} {...row} label="身份证" placeholder="输入身份证号码" />
        <CustomItem divide showNext={false} label="手机号" value={mobileFilter(user.info.mobile)} />
      </Group>
    </FormPage>
  );
});

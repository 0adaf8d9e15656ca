import { ItemInput } from 'kovan-component/itemInput';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { codeInputProps } from '@/components/form/mobileInputProps';
import { useForm } from '@/components/form/useForm';
import { AccountSms } from '@/pages/accounts/AccountSms';

const rules = [{ field: 'log_off_code', test: 'required', message: '请输入验证码' }] as const;

async function confirmLogOff() {
  if (await confirm({ title: '您已确定注销账号？', confirmText: '确定注销', danger: true }))
    await rootStore.updateMobile.logOff();
}

/** Deletes the account at once, after the user has entered a code and confirmed. */
export default observer(() => {
  const { updateMobile, user } = rootStore;
  const { mobile = '' } = user.info;
  // Clears the code, so that it isn't still there on the next visit.
  useEffect(() => () => updateMobile.setAttr('log_off_code')(''), []);
  const form = useForm(updateMobile, { rules, send: confirmLogOff });
  return (
    <FormPage
      kind="danger"
      button="确定注销账号"
      form={{ ...form, busy: updateMobile.loading('postUnregister') }}
    >
      <Group title={`请输入 ${mobileFilter(mobile)} 收到的短信验证码`}>
        <ItemInput
          {...form.field('log_off_code')}
          {...codeInputProps}
          suffix={<AccountSms mobile={mobile} />}
        />
      </Group>
    </FormPage>
  );
});

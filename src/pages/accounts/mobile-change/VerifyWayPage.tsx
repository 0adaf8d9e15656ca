import { ItemInput } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useLayoutEffect } from 'react';
import { Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { StepPage } from './StepPage';

const rules = [{ field: 'old_mobile', test: 'mobile', message: '请输入正确的手机号' }] as const;

/** Asks which phone number should be changed. */
export default observer(() => {
  const { updateMobile } = rootStore;
  // Reset in an effect: while React renders this screen, it can't update another one that is still closing
  // and shows the same form.
  useLayoutEffect(() => updateMobile.reset(), []);
  const send = () => updateMobile.setMobileWithVerifyWays(updateMobile.data.old_mobile, true);
  const form = useForm(updateMobile, { rules, send });
  return (
    <StepPage form={form}>
      <Group title="请输入需要更改的手机号">
        <ItemInput {...form.field('old_mobile')} placeholder="请输入手机号" keyboardType="phone-pad" />
      </Group>
    </StepPage>
  );
});

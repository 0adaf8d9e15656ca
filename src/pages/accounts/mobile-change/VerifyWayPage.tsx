import { ItemInput } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { useForm } from '@/components/useForm';
import { Caption, StepPage } from './StepPage';

/** Which number shall be changed. */
export default observer(() => {
  const { updateMobile } = rootStore;
  useState(updateMobile.reset);
  const { data } = updateMobile;
  const { input, isValid } = useForm();

  const next = () => {
    const rules = [{ field: 'old_mobile', test: 'mobile', message: '请输入正确的手机号' }] as const;
    if (isValid(data, rules)) updateMobile.setMobileWithVerifyWays(data.old_mobile, true);
  };
  return (
    <StepPage onNext={next}>
      <Caption text="请输入需要更改的手机号" />
      <ItemInput
        setRef={input('old_mobile')}
        placeholder="请输入手机号"
        keyboardType="phone-pad"
        defaultValue={data.old_mobile}
        onChange={updateMobile.setAttr('old_mobile')}
      />
    </StepPage>
  );
});

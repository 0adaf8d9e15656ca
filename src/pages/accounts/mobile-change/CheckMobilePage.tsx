import { ItemInput } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { SendCode } from '@/components/SendCode';
import { useForm } from '@/components/useForm';
import { Caption, StepPage } from './StepPage';

const rules = [{ field: 'old_mobile_sms_code', test: 'required', message: '请输入验证码' }] as const;

/** A code sent to the old number. */
export default observer(() => {
  const { data, setAttr, verifyBindOldMobile } = rootStore.updateMobile;
  const { input, focus, isValid } = useForm();
  return (
    <StepPage chooser="UpdateMobileCheckType" onNext={() => isValid(data, rules) && verifyBindOldMobile()}>
      <Caption text={`请输入${data.old_mobile}收到的短信验证码`} />
      <ItemInput
        setRef={input('old_mobile_sms_code')}
        placeholder="请输入验证码"
        keyboardType="number-pad"
        defaultValue={data.old_mobile_sms_code}
        onChange={setAttr('old_mobile_sms_code')}
        suffix={<SendCode mobile={data.old_mobile} onSent={() => focus('old_mobile_sms_code')} />}
      />
    </StepPage>
  );
});

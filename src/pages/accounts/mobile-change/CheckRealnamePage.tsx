import { ItemInput } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { StepPage } from './StepPage';

const rules = [
  { field: 'name', test: 'required', message: '输入您的真实姓名' },
  { field: 'idcard', test: 'required', message: '输入您的身份证号码' },
] as const;

const atRight = { textAlign: 'right' } as const;

/** Verifies the user by the real name and identity card number of the phone number's owner. */
export default observer(() => {
  const { updateMobile } = rootStore;
  const form = useForm(updateMobile, { rules, send: updateMobile.verifyBindRealname });
  const back = () => {
    updateMobile.navigate('UpdateMobileCheckType');
    return true;
  };
  return (
    <StepPage methodRoute="UpdateMobileCheckType" form={form} onBackPress={back}>
      <Group title="请完成以下认证">
        <ItemInput
          {...form.field('name', 'idcard')}
          label="姓名"
          placeholder="输入您的真实姓名"
          style={atRight}
        />
        <ItemInput
          {...form.field('idcard')}
          label="身份证"
          placeholder="输入您的身份证号码"
          style={atRight}
        />
      </Group>
    </StepPage>
  );
});

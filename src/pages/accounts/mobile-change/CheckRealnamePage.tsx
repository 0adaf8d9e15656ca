import { ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useForm } from '@/components/useForm';
import { Caption, StepPage } from './StepPage';

const rules = [
  { field: 'name', test: 'required', message: '输入您的真实姓名' },
  { field: 'idcard', test: 'required', message: '输入您的身份证号码' },
] as const;

const Field = (props: ItemInputProps) => (
  <ItemInput labelFontSize={32} labelColor="black" style={{ textAlign: 'right' }} {...props} />
);

/** The name and the identity card of the number's holder. */
export default observer(() => {
  const { data, setAttr, navigate, verifyBindRealname } = rootStore.updateMobile;
  const { input, isValid } = useForm();
  return (
    <StepPage
      chooser="UpdateMobileCheckType"
      onNext={() => isValid(data, rules) && verifyBindRealname()}
      onBackPress={() => {
        navigate('UpdateMobileCheckType');
        return true;
      }}
    >
      <Caption text="请完成以下认证" />
      <Field
        setRef={input('name')}
        label="姓名"
        placeholder="输入您的真实姓名"
        defaultValue={data.name}
        onChange={setAttr('name')}
      />
      <Field
        setRef={input('idcard')}
        label="身份证"
        placeholder="输入您的身份证号码"
        defaultValue={data.idcard}
        onChange={setAttr('idcard')}
      />
    </StepPage>
  );
});

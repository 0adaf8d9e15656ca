import { BrandButton } from 'kovan-component/button';
import { ItemInput } from 'kovan-component/itemInput';
import { SafeView } from 'kovan-component/SafeView';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { Failure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { SendCode } from '@/components/SendCode';
import { useForm } from '@/components/useForm';
import { light } from './light';
import { Caption } from './StepPage';

const rules = [{ field: 'log_off_code', test: 'required', message: '请输入验证码' }] as const;

/** Closes the account at once, proven by a code. */
export default observer(() => {
  const { alert, alertRepeat, updateMobile, user } = rootStore;
  const { input, focus, isValid } = useForm();
  const { mobile = '' } = user.info;

  const logOff = async () => {
    if (!isValid(updateMobile.data, rules)) return;
    if (!(await confirm({ title: '您已确定注销账号？', confirmText: '确定注销' }))) return;
    alert.toastLoadingShort();
    try {
      await updateMobile.logOff();
    } catch (cause) {
      const title = Failure.from(cause).message || '注销失败，请稍后再试';
      return alertRepeat.tapAlertBase({ width: 600, title, alertText: '知道了' });
    } finally {
      alert.toastClose();
    }
    user.logout();
  };

  return (
    <SafeView keyboard {...light}>
      <Caption text={`请输入 ${mobile} 收到的短信验证码`} />
      <ItemInput
        setRef={input('log_off_code')}
        placeholder="请输入验证码"
        keyboardType="number-pad"
        onChange={updateMobile.setAttr('log_off_code')}
        suffix={<SendCode mobile={mobile} onSent={() => focus('log_off_code')} />}
      />
      <BrandButton style={styles.mt64} onPress={logOff}>
        确定注销账号
      </BrandButton>
    </SafeView>
  );
});

import { sendCode, useCodeField } from 'kovan-component/codeField';
import { TextButton } from 'kovan-component/TextButton';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';

const styles = createStyle({ send: { minWidth: 160 } });

interface AccountSmsProps {
  mobile: string;
  /** No: nothing is sent, and the screen has said why. */
  beforeSend?: () => boolean;
  /** Behind the seconds that are left. */
  unit?: string;
}

/** As `Sms`, for the forms of an account, which share one countdown. */
export const AccountSms = observer(({ mobile, beforeSend, unit = '秒' }: AccountSmsProps) => {
  const { canSend, time, sendSms } = rootStore.sms;
  const field = useCodeField();
  const send = async () => {
    if (beforeSend && !beforeSend()) return;
    await sendCode(field, () => sendSms(mobile));
  };
  return (
    <TextButton style={styles.send} disabled={!canSend} onPress={send}>
      {canSend ? '获取验证码' : `${time}${unit}`}
    </TextButton>
  );
});

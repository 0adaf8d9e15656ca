import { sendCode, useCodeField } from 'kovan-component/codeField';
import { TextButton } from 'kovan-component/TextButton';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';

const styles = createStyle({ send: { minWidth: 160 } });

interface AccountSmsProps {
  mobile: string;
  /** Returns false if no code can be sent. The screen then has to tell the user why. */
  beforeSend?: () => boolean;
  /** Text after the remaining seconds. */
  unit?: string;
}

/** Like `Sms`, but for the account forms, which share one countdown. */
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

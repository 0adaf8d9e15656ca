import { useCodeField } from 'kovan-component/codeField';
import { TextButton } from 'kovan-component/TextButton';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';

interface SendCodeProps {
  mobile: string;
  /** No: nothing is sent, and the screen has said why. */
  beforeSend?: () => boolean;
}

/** Sends a code under the countdown that the forms of an account share. */
export const SendCode = observer(({ mobile, beforeSend }: SendCodeProps) => {
  const { canSend, time, sendSms } = rootStore.sms;
  const field = useCodeField();
  const send = async () => {
    if (beforeSend && !beforeSend()) return;
    await sendSms(mobile);
    field?.focus();
  };
  return (
    <TextButton width={160} disabled={!canSend} onPress={send}>
      {canSend ? '获取验证码' : `${time}秒`}
    </TextButton>
  );
});

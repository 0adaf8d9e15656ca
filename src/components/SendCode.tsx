import { Button } from 'kovan-component/button';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';

interface SendCodeProps {
  mobile: string;
  /** The code is on its way: the moment to focus its input. */
  onSent?: () => void;
  /** No: nothing is sent, and the screen has said why. */
  beforeSend?: () => boolean;
}

/** Sends a code under the countdown that the forms of an account share. */
export const SendCode = observer(({ mobile, onSent, beforeSend }: SendCodeProps) => {
  const { canSend, time, sendSms } = rootStore.sms;
  const send = async () => {
    if (beforeSend && !beforeSend()) return;
    await sendSms(mobile);
    onSent?.();
  };
  return (
    <Button center width={176} height={64} disabled={!canSend} onPress={send}>
      <Text size={28} color={canSend ? 'brand' : 'placeholder'}>
        {canSend ? '获取验证码' : `${time}秒`}
      </Text>
    </Button>
  );
});

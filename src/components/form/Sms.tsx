import { Button, type ButtonProps } from 'kovan-component/Box';
import { sendCode, useCodeField } from 'kovan-component/codeField';
import { readableColor, usePalette } from 'kovan-component/palette';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { fetchWith } from 'kovan-state/alerts';
import { toastInfo } from 'kovan-state/toast';
import type { Color } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { postApi } from 'kovan-util/api';
import { Failure } from 'kovan-util/failure';
import { filter } from 'kovan-util/phone';
import { withoutToken } from 'kovan-util/service';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { countdownOf } from '@/stores/accounts/countdown';

interface SmsProps extends Omit<ButtonProps, 'params'> {
  /**
   * Buttons with the same namespace share one countdown, which also survives leaving and reopening the
   * screen.
   */
  namespace: string;
  text?: string;
  path?: string;
  params?: { mobile?: string; [more: string]: unknown };
  /** Replaces the default request that sends the code. If set, `beforeSend` isn't called. */
  sendApi?: () => Promise<unknown>;
  /** Returning false cancels the request. The screen then has to tell the user why. */
  beforeSend?: () => boolean;
  fontSize?: number;
  sendColor?: Color;
  unSendColor?: Color;
  /** Stops a countdown that is still running when the button is mounted. */
  clear?: boolean;
}

/**
 * A button that sends a code by SMS, and then counts down the seconds until the next code can be requested.
 */
export const Sms = observer(
  ({
    namespace,
    text = '获取邀请码',
    path = 'sms/send',
    params = {},
    sendApi,
    beforeSend = () => true,
    fontSize = 28,
    sendColor = 'text2',
    unSendColor = 'brand',
    width = 160,
    style,
    clear,
    ...props
  }: SmsProps) => {
    const palette = usePalette();
    const field = useCodeField();
    const [countdown] = useState(() => {
      const found = countdownOf(namespace);
      if (clear) found.stop();
      return found;
    });

    const request = () => {
      if (sendApi) return sendApi;
      if (!beforeSend()) return undefined;
      const mobile = filter(params.mobile);
      if (mobile) return () => postApi(path, { ...params, mobile }, withoutToken);
      toastInfo('请输入手机号码');
      return undefined;
    };

    const press = () => {
      const send = !countdown.running && request();
      if (!send) return;
      fetchWith('Sms.send', {
        message: '正在发送中',
        async callback() {
          countdown.start();
          try {
            await sendCode(field, send);
          } catch (cause) {
            countdown.stop();
            toastInfo(Failure.from(cause).message);
          }
        },
      });
    };

    return (
      <Button
        center
        {...props}
        style={[touch, typeof width === 'number' && { minWidth: getSize(width) }, style]}
        disabled={countdown.running}
        onPress={press}
      >
        <Text size={fontSize} color={readableColor(countdown.running ? sendColor : unSendColor, palette)}>
          {countdown.running ? `${countdown.time}s后重获` : text}
        </Text>
      </Button>
    );
  },
);

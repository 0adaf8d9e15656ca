import { Column, Row } from 'kovan-component/layout';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { device } from 'kovan-platform/device';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { urlConstants } from 'kovan-util/urls';

const pages = [
  { title: '用户协议', page: '1.6/stadium_service.html' },
  { title: '隐私政策', page: '1.6/stadium_privacy_policy.html' },
];

function Terms({ onOpen }: { onOpen: () => void }) {
  const open = (title: string, page: string) => () => {
    onOpen();
    rootStore.nav.push('WebTranslucent', { title, url: urlConstants.AGREEMENT_PATH + page });
  };
  return (
    <Column full>
      <Text size={30} color="text2" lineHeight={46}>
        欢迎使用场馆管家。我们需要您的设备信息和网络信息，用于登录、接收订单和保障账号安全。请阅读以下协议，同意后即可开始使用。
      </Text>
      <Row center wrap>
        {pages.map(({ title, page }) => (
          <TextButton key={title} size={30} accessibilityRole="link" onPress={open(title, page)}>
            《{title}》
          </TextButton>
        ))}
      </Row>
    </Column>
  );
}

/**
 * Asks the manager to accept the user agreement and the privacy policy. Until they are accepted, the app
 * sends no requests, and opens no other screen except these two texts.
 *
 * The first screen calls this whenever it has the focus, so that the manager is asked again after reading
 * them.
 */
export function askConsent() {
  const { alertOther, boot } = rootStore;
  // On an iPhone, only the user can close an app.
  const canExit = device.os !== 'ios';
  alertOther.confirm({
    title: '用户协议和隐私政策',
    contentText: <Terms onOpen={() => alertOther.hide()} />,
    confirmText: '同意并继续',
    cancelText: canExit ? '拒绝并退出' : '拒绝',
    withHideMask: false,
    backWithCancel: false,
    callback: (close: () => void) => {
      close();
      boot.agree();
    },
    cancelCallback() {
      if (canExit) device.exitApp();
      else toastInfo('同意后才能使用场馆管家');
      // `exitApp` closes the app only in a browser. On a phone the app keeps running, so show the dialog
      // again for when the manager returns.
      if (device.os !== 'web') askConsent();
    },
  });
}

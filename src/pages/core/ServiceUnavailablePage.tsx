import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { toastInfo } from 'kovan-state/toast';
import { useLayoutEffect } from 'react';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { NoticePage } from './NoticePage';

type Props = ScreenProps<'ServiceUnavailablePage'>;

/** Tells the manager that the platform has suspended its service for the venue they were opening. */
export default function ServiceUnavailablePage(props: Props) {
  const { title, content } = getParam(props, 'data', {});
  const canBack = getParam(props, 'canBack', false);
  const blockBack = () => {
    toastInfo('升级维护中，请稍后再试');
    return true;
  };
  useLayoutEffect(
    () => props.navigation.setOptions({ headerShown: canBack, gestureEnabled: canBack ? undefined : false }),
    [props.navigation, canBack],
  );
  useOnGoBack(props.navigation, canBack ? undefined : blockBack);
  return (
    <NoticePage
      picture="offline"
      title={title || 'Kovan平台系统升级维护中'}
      content={content || '馆长好！Kovan平台正在快马加鞭升级系统中，请稍后再来～若有疑问可与平台客服联系。'}
      onBackPress={() => !canBack && blockBack()}
      action={{ text: '联系客服', onPress: () => CompositeDialogs.tapContactCustomerService() }}
    />
  );
}

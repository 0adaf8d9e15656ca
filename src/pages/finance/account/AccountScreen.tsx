import { SafeView } from 'kovan-component/SafeView';
import { Empty, Failed, Loading } from 'kovan-component/states';
import { currentScope } from 'kovan-state/scope';
import { useAnswer } from 'kovan-state/useAnswer';
import { observer } from 'mobx-react-lite';
import { receiveAccountService } from '@/stores/finance/receiveAccountService';
import { AccountForm } from './AccountForm';
import { formOf, type ReceiveAccountForm } from './forms';

/** Loads the venue's account and shows it in the form of its channel, or in the one that is given. */
export const AccountScreen = observer(({ form }: { form?: ReceiveAccountForm }) => {
  const { venue } = currentScope();
  const ask = () => receiveAccountService.getAuthorizeList(currentScope().venue);
  const { data, loading, failure, reload } = useAnswer(ask, [], { quiet: true });
  const setting = data?.[0];
  if (setting) return <AccountForm key={venue} form={form ?? formOf(setting)} held={setting.data ?? {}} />;
  return (
    <SafeView>
      {loading ? (
        <Loading />
      ) : failure ? (
        <Failed failure={failure} onRetry={reload} />
      ) : (
        <Empty text="暂无收款方式" hint="请联系客服开通" />
      )}
    </SafeView>
  );
});

import { SafeView } from 'kovan-component/SafeView';
import { Empty, Failed, Loading } from 'kovan-component/states';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { observer } from 'mobx-react-lite';
import { receiveAccountService } from '@/stores/finance/receiveAccountService';
import { AccountForm } from './AccountForm';
import { formOf, type ReceiveAccountForm } from './forms';

/**
 * Loads the account that receives the venue's money, and shows it in `form` or, by default, in the form for
 * its payment channel.
 */
export const AccountScreen = observer(({ form }: { form?: ReceiveAccountForm }) => {
  const { venue } = currentScope();
  const loadAccount = () => receiveAccountService.getAuthorizeList(currentScope().venue);
  const { data, loading, failure, reload } = useRequest(loadAccount, [], { quiet: true });
  const setting = data?.[0];
  if (setting)
    return <AccountForm key={venue} form={form ?? formOf(setting)} savedAccount={setting.data ?? {}} />;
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

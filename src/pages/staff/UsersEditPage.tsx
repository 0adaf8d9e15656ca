import { useIsFocused } from '@react-navigation/native';
import { SafeView } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { useEffect } from 'react';
import { staffService } from '@/stores/staff/staffService';
import { usePermissionCatalogue } from './PermissionPicker';
import { StaffFormView } from './StaffFormView';

/**
 * Edits a staff account. The form only shows once the record has loaded, because an empty form would be saved
 * as a new account.
 */
export default function UsersEditPage(screen: ScreenProps<'UsersEdit'>) {
  const { navigation } = screen;
  const id = Number(getParam(screen, 'account_id', 0));
  const catalogue = usePermissionCatalogue();
  const { data, loading, failure, reload } = useRequest(
    async () => (id ? staffService.getUser({ id, stadium_id: currentScope().venue }) : { data: null }),
    [id],
  );

  const isNotFound = !loading && !failure && !data?.id;
  // Wait until no other screen covers this one: `replace` would close that other screen instead.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isNotFound || !isFocused) return;
    // If the URL lacks the account's id, open the list of accounts instead.
    if (!id && !rootStore.nav.containRouter('UsersList')) return rootStore.nav.replace('UsersList');
    toastInfo('该子账号不存在');
    navigation.goBack();
  }, [id, isNotFound, isFocused, navigation]);

  if (data?.id)
    return <StaffFormView key={data.id} record={data} navigation={navigation} catalogue={catalogue} />;
  return (
    <SafeView>
      <LoadingOrError failure={failure} onRetry={reload} />
    </SafeView>
  );
}

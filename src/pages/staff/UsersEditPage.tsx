import { useIsFocused } from '@react-navigation/native';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { useAnswer } from 'kovan-state/useAnswer';
import { useEffect } from 'react';
import { staffService } from '@/stores/staff/staffService';
import { useCatalogue } from './PermissionPicker';
import { StaffFormView } from './StaffFormView';

/** The form stands only once its record is there: an empty one would be saved as a new account. */
export default function UsersEditPage(screen: ScreenProps<'UsersEdit'>) {
  const { navigation } = screen;
  const id = Number(getParam(screen, 'account_id', 0));
  const catalogue = useCatalogue();
  const { data, loading, failure, reload } = useAnswer(
    async () => (id ? staffService.getUser({ id, stadium_id: currentScope().venue }) : { data: null }),
    [id],
  );

  const isUnknown = !loading && !failure && !data?.id;
  // Under another screen it waits until it shows again.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isUnknown || !isFocused) return;
    // A typed address may name no account: the list is the nearest place.
    if (!id && !rootStore.nav.containRouter('UsersList')) return rootStore.nav.replace('UsersList');
    toastInfo('该子账号不存在');
    navigation.goBack();
  }, [id, isUnknown, isFocused, navigation]);

  if (data?.id)
    return <StaffFormView key={data.id} record={data} navigation={navigation} catalogue={catalogue} />;
  return (
    <SafeView>
      <Awaiting failure={failure} onRetry={reload} />
    </SafeView>
  );
}

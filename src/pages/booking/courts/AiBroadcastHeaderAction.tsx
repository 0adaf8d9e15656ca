import type { Navigator } from 'kovan-state/navigator';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { post } from 'kovan-util/service';
import { HeaderAction } from '@/components/screen/HeaderBar';

const fetchPage = post('user/login-admin', (stadium_id: number) => ({
  stadium_id,
  group: 0,
  menu: 'ai-broadcast-test',
})).returns<{ murl?: string } | null>();

const title = 'AI广播';

/** Header button for the venue's AI broadcasts. Hidden if the servers have no page for them. */
export default function AiBroadcastHeaderAction({ navigation }: { navigation: Navigator }) {
  // The manager didn't ask for this request, so don't show an error if it fails. The button is simply left
  // out.
  const url = useRequest(() => fetchPage(currentScope().venue), [], { quiet: true }).data?.murl;
  return (
    url && <HeaderAction onPress={() => navigation.navigate('Web', { title, url })}>{title}</HeaderAction>
  );
}

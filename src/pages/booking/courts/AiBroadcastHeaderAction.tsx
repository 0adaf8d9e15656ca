import type { Navigator } from 'kovan-state/navigator';
import { currentScope } from 'kovan-state/scope';
import { useAnswer } from 'kovan-state/useAnswer';
import { post } from 'kovan-util/service';
import { HeaderAction } from '@/components/screen/HeaderBar';

const askForPage = post('user/login-admin', (stadium_id: number) => ({
  stadium_id,
  group: 0,
  menu: 'ai-broadcast-test',
})).gives<{ murl?: string } | null>();

const title = 'AI广播';

/** The way to the venue's broadcasts, for venues that the servers have a page for. */
export default function AiBroadcastHeaderAction({ navigation }: { navigation: Navigator }) {
  // Nobody asked for it: without an answer the header does without.
  const url = useAnswer(() => askForPage(currentScope().venue), [], { quiet: true }).data?.murl;
  return (
    url && <HeaderAction onPress={() => navigation.navigate('Web', { title, url })}>{title}</HeaderAction>
  );
}

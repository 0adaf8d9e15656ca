import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { Navigator } from 'kovan-state/navigator';
import { currentScope, inScope } from 'kovan-state/scope';
import { handled } from 'kovan-util/failure';
import { post } from 'kovan-util/service';
import { useEffect, useState } from 'react';

const askForPage = post('user/login-admin', (stadium_id: number) => ({
  stadium_id,
  group: 0,
  menu: 'ai-broadcast-test',
})).gives<{ murl?: string } | null>();

const title = 'AI广播';

/** The way to the venue's broadcasts, for venues that the servers have a page for. */
export default function AiBroadcastHeaderAction({ navigation }: { navigation: Navigator }) {
  const [url, setUrl] = useState<string>();
  useEffect(() => {
    handled(inScope(askForPage(currentScope().venue)).then(({ data }) => setUrl(data?.murl)));
  }, []);
  return (
    url && (
      <Center height={88} padding={32} onPress={() => navigation.navigate('Web', { title, url })}>
        <Text size={28} color="brand">
          {title}
        </Text>
      </Center>
    )
  );
}

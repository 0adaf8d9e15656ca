import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { openEntryAt } from '@/components/entry';
import { CardPage, Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { findVenue } from '@/stores/venue/switchVenue';

const warning = (
  <Text size={28} color="brandText">
    注销后无法恢复，请谨慎操作
  </Text>
);

/**
 * Opens the page for deleting the account. First switches to the venue whose home screen is open underneath,
 * because that venue is deleted with the account.
 */
const close = () => openEntryAt(findVenue(rootStore.message.venueId), { to: 'LogOffWarningPage' });

/** Shows the phone number that the account is bound to, with a row for deleting the account. */
export default observer(() => {
  const { user, updateMobile } = rootStore;
  useEffect(updateMobile.reset, []);
  return (
    <CardPage>
      <Column centerH style={styles.ptb64}>
        <Text size={28} color="text2Dark">
          已绑定手机号：
        </Text>
        <Text size={80} lineHeight={104} color="white" family="DINAlternate-Bold">
          {mobileFilter(user.info.mobile)}
        </Text>
      </Column>
      {Number(user.info.is_b_user) ? null : (
        <Group>
          <EntryRow label="注销账号" value={warning} entry={{ act: close }} />
        </Group>
      )}
    </CardPage>
  );
});

import { CustomItem } from 'kovan-component/item';
import { PickerRow } from 'kovan-component/PickerRow';
import { isChanging } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { handled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { ManagerAvatar } from './ManagerAvatar';
import { ManagerCardExample } from './ManagerCardExample';
import { managerCard, saveManagerCard } from './saveManagerCard';

const styles = createStyle({ avatarRow: { height: 144 } });

const saving = 'venue.avatar';

async function changeAvatar() {
  const form = new RecordForm(managerCard());
  // On a slow line another venue may be current by the time the picture is there.
  const manager_avatar = await inScope(rootStore.file.upload('更换头像'));
  await saveManagerCard(saving, form, { manager_avatar });
}

/** How players see the manager. Both belong to the venue, not to the account. */
export default observer(({ navigation }: ScreenProps) => {
  // Only an avatar that isn't saved yet would be lost: the venue is read before.
  useLeaveQuestion(navigation, () => isChanging(saving));
  return (
    <CardPage>
      <Group>
        <CustomItem
          divide
          label="头像"
          value={<ManagerAvatar size={96} />}
          style={styles.avatarRow}
          onPress={() => handled(changeAvatar())}
        />
        <PickerRow
          divide
          label="昵称"
          value={rootStore.stadium.info.manager_name}
          placeholder="请填写"
          onPress={() => rootStore.nav.navigate('StadiumManageNicknamePage')}
        />
      </Group>
      <ManagerCardExample />
    </CardPage>
  );
});

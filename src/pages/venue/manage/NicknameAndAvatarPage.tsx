import { CustomItem } from 'kovan-component/item';
import { PickerRow } from 'kovan-component/PickerRow';
import { isChanging } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameVenue } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { ManagerAvatar } from './ManagerAvatar';
import { ManagerCardExample } from './ManagerCardExample';
import { managerProfile, saveManagerProfile } from './saveManagerProfile';

const styles = createStyle({ avatarRow: { height: 144 } });

const saveAction = 'venue.avatar';

async function changeAvatar() {
  const form = new RecordForm(managerProfile());
  // Stop here if the current venue changes during the upload, which may take a while.
  const manager_avatar = await ifSameVenue(rootStore.file.upload('更换头像'));
  await saveManagerProfile(saveAction, form, { manager_avatar });
}

/** The manager's avatar and nickname as players see them. Both belong to the venue, not to the account. */
export default observer(({ navigation }: ScreenProps) => {
  // Ask before leaving while an avatar is being saved. The venue is reloaded before the avatar is sent, and
  // leaving during that time would cancel the save.
  useLeaveQuestion(navigation, () => isChanging(saveAction));
  return (
    <CardPage>
      <Group>
        <CustomItem
          divide
          label="头像"
          value={<ManagerAvatar size={96} />}
          style={styles.avatarRow}
          onPress={() => markHandled(changeAvatar())}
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

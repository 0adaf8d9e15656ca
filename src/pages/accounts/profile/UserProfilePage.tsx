import { DangerButton } from 'kovan-component/ActionButton';
import { Avatar } from 'kovan-component/image';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { handled } from 'kovan-util/failure';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { askLogout } from '@/components/askLogout';
import { EntryRow } from '@/components/EntryRow';
import { CardPage, Group } from '@/components/FormPage';

const styles = createStyle({ avatarRow: { height: 144 } });

async function changeAvatar() {
  const { file, user } = rootStore;
  user.updateAvatar(await file.upload('更换头像'));
}

/** Who is signed in, and the way out. */
export default observer(() => {
  const { user } = rootStore;
  const picture = <Avatar size={96} source={{ uri: user.avatar }} />;
  return (
    <CardPage>
      <Group>
        <EntryRow
          label="头像"
          value={picture}
          style={styles.avatarRow}
          entry={{ act: () => handled(changeAvatar()) }}
        />
        <EntryRow label="昵称" value={user.info.username} entry={{ to: 'Nickname' }} />
        <EntryRow label="账号" value={mobileFilter(user.info.mobile)} entry={{ to: 'Account' }} />
      </Group>
      <DangerButton style={[styles.mlr16, styles.mt24]} onPress={askLogout}>
        退出登录
      </DangerButton>
    </CardPage>
  );
});

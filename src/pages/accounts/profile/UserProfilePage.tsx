import { Avatar } from 'kovan-component/image';
import { CustomItem } from 'kovan-component/item';
import { Card } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { askLogout } from '@/components/askLogout';
import { enter } from '@/components/entry';

const styles = createStyle({ page: { gap: 16, paddingTop: 16 }, avatarRow: { height: 144 } });

async function changeAvatar() {
  const { file, user } = rootStore;
  user.updateAvatar(await file.upload('更换头像'));
}

/** Who is signed in, and the way out. */
export default observer(() => {
  const { user } = rootStore;
  const picture = <Avatar size={96} source={{ uri: user.avatar }} />;
  return (
    <SafeView scrollable style={styles.page}>
      <Card color="white" overflow="hidden">
        <CustomItem
          label="头像"
          value={picture}
          style={styles.avatarRow}
          divide
          onPress={() => changeAvatar().catch(() => {})}
        />
        <CustomItem
          label="昵称"
          value={user.info.username}
          divide
          onPress={() => enter({ to: 'Nickname' })}
        />
        <CustomItem
          label="账号"
          value={mobileFilter(user.info.mobile)}
          onPress={() => enter({ to: 'Account' })}
        />
      </Card>
      <Card center height={96} color="white" onPress={askLogout}>
        <Text size={32} color="black">
          退出登录
        </Text>
      </Card>
    </SafeView>
  );
});

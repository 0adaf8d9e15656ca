import { Avatar } from 'kovan-component/image';
import { Center, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { enter } from '@/components/entry';

const styles = createStyle({
  header: { paddingHorizontal: 32, paddingTop: 96, minHeight: 438, backgroundColor: '#1e1e1e' },
  ring: { backgroundColor: '#fff' },
});

/** Who is signed in, and until when the venue's maintenance is paid. */
export const DrawerStadiumHeader = observer(() => {
  const { user, stadium } = rootStore;
  const { expired_devops } = stadium.info;
  return (
    <Column style={styles.header}>
      <Row centerV accessibilityLabel="用户信息" onPress={() => enter({ to: 'UserProfile' })}>
        <Center width={120} height={120} borderRadius={60} style={styles.ring}>
          <Avatar size={116} source={{ uri: user.avatar }} />
        </Center>
        <Column flex style={styles.ml24}>
          <Text size={40} color="white" numberOfLines={1}>
            {user.info.username}
          </Text>
          <Text size={24} color="white" style={styles.mt18}>
            {mobileFilter(user.info.mobile)}
          </Text>
        </Column>
        <Center width={88} height={44} borderRadius={22} color="white20">
          <Text size={24} color="white">
            编辑
          </Text>
        </Center>
      </Row>
      {Boolean(expired_devops) && (
        <Row centerV style={styles.mt32}>
          <Text size={24} color="white">
            {expired_devops}
          </Text>
          <Center
            width={96}
            height={48}
            borderRadius={24}
            color="brand"
            style={styles.ml24}
            onPress={() => enter({ to: 'StadiumDevopsOrder' })}
          >
            <Text bold size={24} color="black">
              续费
            </Text>
          </Center>
        </Row>
      )}
    </Column>
  );
});

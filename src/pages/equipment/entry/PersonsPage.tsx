import { Box } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { linkTo } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { phoneText } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useNow } from '@/components/screen/useNow';
import { useReloadOn } from '@/components/screen/useReloadOn';
import {
  authUserPageSize,
  authUserService,
  personsEvent,
  type StadiumAuthUser,
} from '@/stores/equipment/authUserService';
import { daysLeft } from './daysLeft';

const styles = createStyle({
  card: { marginTop: 16, padding: 32, gap: 16 },
  label: { flexShrink: 0 },
  value: { flexShrink: 1, marginLeft: 32 },
});

const Line = ({ label, value }: { label: string; value: string }) => (
  <Box row spread>
    <Text size={28} lineHeight={44} color="text2" style={styles.label}>
      {label}
    </Text>
    <Text right size={30} lineHeight={44} color="black" numberOfLines={2} style={styles.value}>
      {value}
    </Text>
  </Box>
);

const endOf = ({ effect_time_end }: StadiumAuthUser) =>
  `${formatTime('YYYY年MM月DD日', effect_time_end)}  ${daysLeft(effect_time_end)}`;

/** People who may enter the venue while it is unstaffed. */
export default observer(({ navigation }: ScreenProps) => {
  const { venue } = currentScope();
  // Redraw every minute: the rows show how many days are left.
  useNow();
  const getRef = useReloadOn(personsEvent, 'restart');
  return (
    <SafeView>
      <RefreshView<StadiumAuthUser>
        flex
        queryKey={venue}
        perpage={authUserPageSize}
        api={(page) => authUserService.getPersons(venue, page)}
        getRef={getRef}
        empty="暂无授权"
        renderItem={({ item: person }) => (
          <Card
            color="white"
            style={styles.card}
            navigation={navigation}
            {...linkTo('StadiumEntryAuthorizationAddPage', { el: person, title: '修改入馆授权' })}
          >
            <Line label="被授权人手机号" value={phoneText(person.mobile)} />
            <Line label="被授权人姓名" value={person.username} />
            <Line label="有效期至" value={endOf(person)} />
            <Line label="备注" value={person.remark} />
          </Card>
        )}
      />
    </SafeView>
  );
});

import { MainButton } from 'kovan-component/ActionButton';
import { Center, SizedBox } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Illustration } from 'kovan-icon/Illustration';
import { isApproved } from 'kovan-stadium/venue/complete';
import { introParams } from 'kovan-stadium/venue/intro';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootState } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import { askLogout } from '@/components/askLogout';
import {
  confirmSwitch,
  loadAsCurrentWithCover,
  runSwitch,
  switchAndShowHome,
} from '@/stores/venue/switchVenue';
import { VenueRow } from './drawer/VenueRow';
import { isNamed, statusOf } from './drawer/venues';

const styles = createStyle({
  list: {
    flexGrow: 1,
    justifyContent: 'center',
    alignItems: 'center',
    paddingVertical: 60,
    gap: 16,
  },
});

/**
 * Whether the venue uses the home screen. Venues that players can only book through WeChat have pages of
 * their own instead.
 */
const hasHome = (venue: VenueRecord) => isApproved(venue) && Number(venue.is_wechat_stadium) !== 1;

async function openIntro(venue: VenueRecord) {
  const { homeTab, nav } = rootStore;
  nav.setFromPage('SwitchRole');
  if (!(await loadAsCurrentWithCover(venue))) return;
  homeTab.disableHomeLoading();
  // Removes the screens below, which may belong to the venue that the manager was working at before.
  nav.removeScreensBelow({ name: 'IntroIndexUnEntryPage', params: introParams(venue) });
}

async function selectVenue(venue: VenueRecord) {
  if (hasHome(venue)) switchAndShowHome(venue);
  else if (await confirmSwitch(venue)) runSwitch(() => openIntro(venue));
}

const NoVenue = () => (
  <Center flex>
    <Illustration name="empty" />
    <Text bold size={36} color="white" style={styles.mt32}>
      还没有场馆
    </Text>
    <SizedBox height={92} />
    <MainButton width={686} size={32} onPress={askLogout}>
      换个账号
    </MainButton>
  </Center>
);

/** Lets a user with several venues choose one to work at. */
export default observer(() => {
  const { nav, stadium } = rootStore;
  const venues = stadium.list.data.filter(isNamed);
  // `nav.state` is only read to re-render the page when it changes. The routes come from `rootState()`,
  // because `nav.state` doesn't contain a new screen until that screen has rendered.
  const isFirst = nav.state && rootState()?.routes[0]?.name === 'SwitchRole';
  return (
    <SafeView exit={isFirst}>
      {venues.length === 0 ? (
        <NoVenue />
      ) : (
        <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
          <Text bold role="heading" size={36} color="white">
            请选择
          </Text>
          <SizedBox height={68} />
          {venues.map((venue) => (
            <VenueRow
              key={`${venue.id}-${venue.role_id}`}
              venue={venue}
              status={statusOf(venue)}
              onPress={() => selectVenue(venue)}
            />
          ))}
          {/* Offers a way back, because a tap on a message may have opened this screen on top of a form. */}
          {!isFirst && (
            <TextButton width={590} size={32} color="text2Dark" onPress={() => nav.goBack()}>
              取消
            </TextButton>
          )}
        </ScrollView>
      )}
    </SafeView>
  );
});

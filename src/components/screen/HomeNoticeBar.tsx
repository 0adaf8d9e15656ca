import { Badge } from 'kovan-component/Badge';
import { Center, Column, Positioned, Row } from 'kovan-component/layout';
import { Icons } from 'kovan-icon/Icons';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import type { Color } from 'kovan-style/colors';
import { getSize, styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type ComponentType, Fragment, type ReactNode } from 'react';
import { View } from 'react-native';
import { openEntry, openEntryAt } from '@/components/entry';
import type { Announcement } from '@/stores/home/homeNoticeService';
import { findVenue } from '@/stores/venue/switchVenue';
import { Ticker } from './Ticker';

interface Props {
  navigation: Navigator;
  /** Colour of the menu icon. */
  tintColor?: Color;
  noticeColor?: Color;
  noticeBgColor?: Color;
  noticeArrowColor?: Color;
  /** Replaces the announcement. */
  noticeComponent?: ReactNode;
  rightComponent?: ReactNode;
  /** Wraps the menu icon. */
  MenuFrame?: ComponentType<{ children: ReactNode }>;
  openDrawerCallback?: () => void;
  onAnnoucementCallback?: () => void;
}

const golden = { text: 'brand', fill: 'chosenDark' };
const grey = { text: 'text2Dark', fill: 'raisedDark' };

const corner = { top: getSize(24), right: getSize(24) };
const pill = { paddingHorizontal: getSize(20), gap: getSize(12) };

function openAnnouncement({ title, linkurl, content }: Announcement) {
  if (linkurl) openEntry({ to: 'Web', params: { title, url: linkurl } });
  // Switch to the venue of this home screen first. It may not be the current one, and the manager would then
  // pay for the wrong venue.
  else if (content === 'devops')
    openEntryAt(findVenue(rootStore.message.venueId), { to: 'StadiumDevopsOrder' });
}

/**
 * Top bar of the home screens, with the button that opens the side drawer and the venue's latest
 * announcement.
 */
export const HomeNoticeBar = observer((props: Props) => {
  const { navigation, tintColor = 'white', noticeComponent, rightComponent, MenuFrame = Fragment } = props;
  const { home, message, homeTab, stadium } = rootStore;
  const colors = stadium.hasLimitAI(true) ? golden : grey;
  const [announcement] = home.announcements;

  const openDrawer = () => {
    props.openDrawerCallback?.();
    homeTab.setDrawerOpenState(true);
    navigation.openDrawer?.();
  };

  return (
    <Row centerV height={88} color={noticeComponent ? 'black' : undefined}>
      <MenuFrame>
        <Center
          width={94}
          height={88}
          onPress={openDrawer}
          accessibilityLabel={message.hasNew ? '菜单，有新消息' : '菜单'}
        >
          <Icons name="menu_list" size={40} color={tintColor} />
          {message.hasNew && (
            <Positioned style={corner}>
              <Badge />
            </Positioned>
          )}
        </Center>
      </MenuFrame>
      {noticeComponent}
      {!noticeComponent && announcement?.title && (
        <Column
          flex
          centerV
          height={88}
          style={styles.mr16}
          accessibilityLabel={announcement.title}
          onPress={() => {
            props.onAnnoucementCallback?.();
            openAnnouncement(announcement);
          }}
        >
          <Row centerV height={60} borderRadius={30} color={props.noticeBgColor ?? colors.fill} style={pill}>
            <Icons name="sys_notice" size={28} color={props.noticeColor ?? colors.text} />
            <View style={{ flex: 1 }} pointerEvents="none">
              <Ticker size={26} color={props.noticeColor ?? colors.text}>
                {announcement.title}
              </Ticker>
            </View>
            <Icons name="next" size={24} color={props.noticeArrowColor ?? colors.text} />
          </Row>
        </Column>
      )}
      {rightComponent}
    </Row>
  );
});

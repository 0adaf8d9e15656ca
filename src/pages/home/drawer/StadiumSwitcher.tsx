import { Column, Row, SizedBox } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { isApproved } from 'kovan-stadium/venue/complete';
import { introParams } from 'kovan-stadium/venue/intro';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Pressable, ScrollView } from 'react-native';
import { enter } from '@/components/entry';
import { openApplication } from '@/stores/apply/openApplication';
import { isBlocked, oneSwitch, switchTo } from '@/stores/venue/switchVenue';
import { VenueRow } from './VenueRow';
import { isNamed, isSame, statusOf } from './venues';

const styles = createStyle({
  list: {
    flexGrow: 1,
    justifyContent: 'center',
    alignItems: 'center',
    paddingVertical: 120,
    gap: 16,
  },
  grow: { flexGrow: 1 },
});

async function openIntro(venue: VenueRecord) {
  if (!(await isBlocked(venue))) enter({ to: 'IntroIndexUnEntryPage', params: introParams(venue) });
}

/** Goes on with the application that is under way, or begins a new one. */
function addVenue(): boolean {
  const { stadium } = rootStore;
  const applying = stadium.hasApply ? stadium.list.data.find((venue) => !isNamed(venue)) : { id: 0 };
  if (!applying || applying.id === undefined) {
    toastInfo('当前存在尚未入驻的场馆');
    return false;
  }
  openApplication(applying.id);
  return true;
}

interface StadiumSwitcherProps {
  /** The venue whose home shows. */
  here: VenueRecord;
  visible: boolean;
  onClose: () => void;
  navigation: Navigator;
}

/** The person's venues over the whole screen; a tap on one makes it the current one. */
export const StadiumSwitcher = observer(({ here, visible, onClose, navigation }: StadiumSwitcherProps) => {
  const { nav, stadium } = rootStore;
  // A venue may have been approved, or refused, since the list was read.
  useEffect(() => {
    if (visible) quietly(stadium.fetchList(false));
  }, [visible]);
  const choose = (venue: VenueRecord) => {
    onClose();
    // An application, also that of another venue, may lie over the home.
    if (isSame(venue, stadium.info) && nav.isTopRouter('HomeTab')) return;
    navigation.closeDrawer?.();
    if (isApproved(venue)) switchTo(venue);
    else oneSwitch(() => openIntro(venue));
  };
  return (
    <Popup visible={visible} label="切换场馆" onCancel={onClose}>
      <Column flex full color="black">
        <ScrollView contentContainerStyle={styles.grow} showsVerticalScrollIndicator={false}>
          <Pressable style={styles.list} accessible={false} tabIndex={-1} onPress={onClose}>
            <Text bold role="heading" size={36} color="white">
              轻触以切换场馆
            </Text>
            <SizedBox height={70} />
            {stadium.list.data.filter(isNamed).map((venue) => {
              const isCurrent = isSame(venue, here);
              return (
                <VenueRow
                  key={`${venue.id}-${venue.role_id}`}
                  venue={venue}
                  isCurrent={isCurrent}
                  status={isCurrent || !venue.is_online ? statusOf(venue, true) : undefined}
                  onPress={() => choose(venue)}
                />
              );
            })}
            {stadium.hasManager && (
              <Row
                center
                width={590}
                height={120}
                borderRadius={16}
                bcolor="hint"
                style={styles.bw2}
                onPress={() => addVenue() && onClose()}
              >
                <Icons name="add_" size={40} color="white" />
                <Text size={32} color="white" style={styles.ml16}>
                  添加新场馆
                </Text>
              </Row>
            )}
            <TextButton width={590} size={32} color="text2Dark" onPress={onClose}>
              取消
            </TextButton>
          </Pressable>
        </ScrollView>
      </Column>
    </Popup>
  );
});

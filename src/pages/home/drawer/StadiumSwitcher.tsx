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
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Pressable, ScrollView } from 'react-native';
import { openEntry } from '@/components/entry';
import { openApplication } from '@/stores/apply/openApplication';
import { checkServiceClosed, runSwitch, switchAndShowHome } from '@/stores/venue/switchVenue';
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
  if (!(await checkServiceClosed(venue)))
    openEntry({ to: 'IntroIndexUnEntryPage', params: introParams(venue) });
}

/**
 * Opens the form for joining the platform: the unfinished one of a venue without a name, or else a new one.
 * Returns false if neither is possible, because another venue is still joining.
 */
function addVenue(): boolean {
  const { stadium } = rootStore;
  const application = stadium.hasApply ? stadium.list.data.find((venue) => !isNamed(venue)) : { id: 0 };
  if (!application || application.id === undefined) {
    toastInfo('当前存在尚未入驻的场馆');
    return false;
  }
  openApplication(application.id);
  return true;
}

interface StadiumSwitcherProps {
  /** The venue whose home screen is shown. */
  shownVenue: VenueRecord;
  visible: boolean;
  onClose: () => void;
  navigation: Navigator;
}

/** A full-screen list of the user's venues. Tapping one switches to it. */
export const StadiumSwitcher = observer(
  ({ shownVenue, visible, onClose, navigation }: StadiumSwitcherProps) => {
    const { nav, stadium } = rootStore;
    // Reloads the list, because a venue may have been approved or rejected meanwhile.
    useEffect(() => {
      if (visible) ignoreFailure(stadium.fetchList(false));
    }, [visible]);
    const selectVenue = (venue: VenueRecord) => {
      onClose();
      // Do nothing if this venue's home screen is already on top. Checking the venue alone isn't enough: its
      // home screen may be covered, for example by the page of a venue that is still joining the platform.
      if (isSame(venue, stadium.info) && nav.isTopRouter('HomeTab')) return;
      navigation.closeDrawer?.();
      if (isApproved(venue)) switchAndShowHome(venue);
      else runSwitch(() => openIntro(venue));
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
                const isCurrent = isSame(venue, shownVenue);
                return (
                  <VenueRow
                    key={`${venue.id}-${venue.role_id}`}
                    venue={venue}
                    isCurrent={isCurrent}
                    status={isCurrent || !venue.is_online ? statusOf(venue, true) : undefined}
                    onPress={() => selectVenue(venue)}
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
  },
);

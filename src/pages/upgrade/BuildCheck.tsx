import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { observer } from 'mobx-react-lite';
import {
  itemState,
  PROJECT_BUILD_READY,
  PROJECT_BUILD_TIME,
  PROJECT_VALIDATE_AND_BUSINESS,
  PROJECT_VIDEO_CHECK,
} from '@/stores/upgrade/upgradeItems';
import { isOpeningVideo, openVideo } from './openVideo';
import { ConfirmButton, DateRow, StagePage, StepRow } from './StepRow';

/**
 * The third stage of the upgrade to an AI venue: preparations, installation dates and acceptance by video.
 */
export const BuildCheck = observer(() => {
  const { nav, stadiumAIProject: project } = rootStore;
  const { getItem, build_time_read: isNoticeRead } = project;
  const preparationItem = getItem(PROJECT_BUILD_READY);
  const check = getItem(PROJECT_VIDEO_CHECK);
  const isReady = itemState(preparationItem) === 'submitted';
  const isAcceptanceStarted = itemState(getItem(PROJECT_VALIDATE_AND_BUSINESS)) === 'submitted';
  const checkState = itemState(check);
  const isRejected = checkState === 'rejected';
  const isChecked = !isRejected && checkState !== 'untouched';
  const openPreparation = () => nav.navigate('StadiumInfoSettingAIBuildBeforeReady');

  return (
    <StagePage
      index={2}
      steps={[
        {
          checked: isReady,
          row: (
            <StepRow isActive title={preparationItem.item_name}>
              <ConfirmButton
                id={PROJECT_BUILD_READY}
                text="查看并确认"
                onPress={openPreparation}
                onView={openPreparation}
              />
            </StepRow>
          ),
        },
        {
          checked: itemState(getItem(PROJECT_BUILD_TIME)) === 'submitted',
          row: (
            <DateRow id={PROJECT_BUILD_TIME} isActive={isReady}>
              {(date) => (
                <>
                  <Text size={28} lineHeight={46} color="text2">
                    施工日期：
                    <Text bold size={32} color="black">
                      {date}
                    </Text>
                  </Text>
                  {isReady && (
                    <TextButton
                      center={false}
                      centerV
                      color={isNoticeRead ? 'text2' : 'black'}
                      onPress={() => nav.navigate('StadiumInfoSettingAIImportNotice')}
                    >
                      请先阅读
                      <Text bold underline size={28} color="brandText">
                        重要告知
                      </Text>
                      ，才可以确认施工时间
                    </TextButton>
                  )}
                  <ConfirmButton
                    id={PROJECT_BUILD_TIME}
                    isActive={isReady}
                    disabled={!isNoticeRead}
                    onDisabledPress={() => toastInfo('请先阅读重要告知')}
                  />
                </>
              )}
            </DateRow>
          ),
        },
        {
          checked: isChecked,
          row: (
            <StepRow
              title={check.item_name}
              isActive={isAcceptanceStarted}
              isRejected={isRejected}
              statusText={isRejected || !isAcceptanceStarted ? check.customer_content || '待验收' : undefined}
            >
              {isAcceptanceStarted && (
                <ConfirmButton
                  id={PROJECT_VIDEO_CHECK}
                  isDone={isChecked}
                  text="待验收"
                  doneText="已验收"
                  busy={isOpeningVideo()}
                  onPress={() => openVideo(PROJECT_VIDEO_CHECK, isRejected)}
                />
              )}
              <Text size={26} lineHeight={38} color="text2">
                注：验收即正式运行 (24h无人值守营业)
              </Text>
            </StepRow>
          ),
        },
      ]}
    />
  );
});

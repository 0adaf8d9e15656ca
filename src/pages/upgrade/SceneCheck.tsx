import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { isZero } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { UploadImageField } from '@/components/upload/UploadImageField';
import {
  itemState,
  PROJECT_CHECK_READY,
  PROJECT_CHECK_RESULT,
  PROJECT_CHECK_TIME,
  verdictOf,
} from '@/stores/upgrade/upgradeItems';
import { ConfirmButton, DateRow, StagePage, StepRow } from './StepRow';

const verdicts = { passed: '符合施工', rejected: '不符合施工' };

/** The second stage of the upgrade to an AI venue: preparations, date and result of the site survey. */
export const SceneCheck = observer(() => {
  const { getItem } = rootStore.stadiumAIProject;
  const preparationItem = getItem(PROJECT_CHECK_READY);
  const result = getItem(PROJECT_CHECK_RESULT);
  const isReady = itemState(preparationItem) === 'submitted';
  const isTimeSet = itemState(getItem(PROJECT_CHECK_TIME)) === 'submitted';
  const isOver = !isZero(result.user_confirm_time);
  const verdict = verdictOf(result);

  return (
    <StagePage
      index={1}
      steps={[
        {
          checked: isReady,
          row: (
            <StepRow title={preparationItem.item_name} isActive>
              <Text size={28} lineHeight={42} color="black">
                如果没有场馆电路接线图，场馆应在现场勘查期间提供一名电工在场协助，
                <Text size={28} color="brandText">
                  否则AI工程师无法完成场馆勘查
                </Text>
              </Text>
              <ConfirmButton id={PROJECT_CHECK_READY} />
            </StepRow>
          ),
        },
        {
          checked: isTimeSet,
          row: (
            <DateRow id={PROJECT_CHECK_TIME} isActive={isReady}>
              {(date) => (
                <>
                  <Text bold size={40} lineHeight={56} color="black">
                    {date}
                  </Text>
                  <ConfirmButton id={PROJECT_CHECK_TIME} isActive={isReady} />
                </>
              )}
            </DateRow>
          ),
        },
        {
          checked: isOver,
          row: (
            <StepRow
              title={result.item_name}
              isActive={isTimeSet}
              isRejected={verdict === 'rejected'}
              statusText={verdict ? verdicts[verdict] : isTimeSet ? '待勘查' : undefined}
            >
              {verdict === 'rejected' && (
                <Text size={28} lineHeight={42} color="text2">
                  {result.customer_content}
                </Text>
              )}
              {verdict === 'passed' && (
                <>
                  <Text size={28} lineHeight={42} color="black">
                    施工平面图确认
                  </Text>
                  <UploadImageField
                    readOnly
                    label="施工平面图"
                    path={result.customer_content ?? ''}
                    width={580}
                    height={340}
                    resizeMode="contain"
                  />
                  <ConfirmButton id={PROJECT_CHECK_RESULT} isActive={isTimeSet} isDone={isOver} />
                </>
              )}
            </StepRow>
          ),
        },
      ]}
    />
  );
});

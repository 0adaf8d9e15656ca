import { DangerButton } from 'kovan-component/ActionButton';
import { BottomBar } from 'kovan-component/BottomBar';
import { Center, Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Week } from 'kovan-component/week';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure, markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import { allMinutes, hours } from '@/components/form/weekTimes';
import { unsavedQuestion, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { OpenTimes } from './OpenTimes';

const styles = createStyle({
  times: { paddingHorizontal: 32, paddingBottom: 16, gap: 16 },
  time: { paddingVertical: 8, gap: 8 },
});

const load = async () => ({ data: await OpenTimes.open() });

function TimeButton(props: { label: string; value: string; onChange: (time: string) => void }) {
  const { label, value, onChange } = props;
  const pick = async () => {
    const picked = await ignoreFailure(
      rootStore.picker.pickerList([hours, allMinutes], value.split(':'), true, label),
    );
    if (picked) onChange(picked.join(':'));
  };
  return (
    <Column flex centerH style={styles.time} onPress={pick}>
      <Center full height={104} borderRadius={16} color="bg">
        <Text size={64} lineHeight={72} family="DINCondensed-Bold" color="black">
          {value}
        </Text>
      </Center>
      <Text size={28} color="text2">
        {label}
      </Text>
    </Column>
  );
}

const OpenTimesForm = observer(({ navigation }: { navigation: Navigator }) => {
  const { video } = rootStore;
  const { data: times, failure, reload } = useRequest(load, [], { quiet: true });
  const isChanged = Boolean(times?.isChanged);
  // Going back reopens the door's camera view, from which this screen was opened. If there are unsaved
  // changes, the manager is asked first.
  useOnGoBack(navigation, isChanged ? undefined : () => video.onBackVideo());
  useLeaveQuestion(navigation, () => isChanged, {
    ...unsavedQuestion,
    onYes: () => video.reopenDoor(),
  });
  if (!times)
    return (
      <SafeView>
        <LoadingOrError failure={failure} onRetry={reload} />
      </SafeView>
    );
  const { data, setAttr } = times;
  return (
    <CardPage
      bottomBar={<BottomBar text="确定" missing={times.fault} onPress={() => markHandled(times.save())} />}
    >
      <Group title="长开关门时间">
        <Row centerV style={styles.times}>
          <TimeButton label="今日开门时间" value={data.start} onChange={setAttr('start')} />
          <Text size={48} color="text2">
            -
          </Text>
          <TimeButton label="今日关门时间" value={data.end} onChange={setAttr('end')} />
        </Row>
      </Group>
      <Group title="循环周期">
        <Week checked={times.days} onSelect={times.chooseDays} />
      </Group>
      {times.isCustom && (
        <DangerButton style={styles.mlr16} onPress={() => markHandled(times.remove())}>
          删除
        </DangerButton>
      )}
    </CardPage>
  );
});

/**
 * Edits the times at which the door is kept open automatically. The `key` starts a new form when the venue
 * changes.
 */
export default observer(function OpenTimesPage({ navigation }: ScreenProps) {
  return <OpenTimesForm key={currentScope().venue} navigation={navigation} />;
});

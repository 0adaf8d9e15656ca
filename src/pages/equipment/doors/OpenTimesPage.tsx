import { DangerButton } from 'kovan-component/ActionButton';
import { BottomBar } from 'kovan-component/BottomBar';
import { Center, Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Week } from 'kovan-component/week';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useAnswer } from 'kovan-state/useAnswer';
import { createStyle } from 'kovan-style/style';
import { handled, quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import { everyMinute, hours } from '@/components/form/weekTimes';
import { unsaved, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { useWayBack } from '@/components/screen/useWayBack';
import { OpenTimes } from './OpenTimes';

const styles = createStyle({
  times: { paddingHorizontal: 32, paddingBottom: 16, gap: 16 },
  time: { paddingVertical: 8, gap: 8 },
});

const load = async () => ({ data: await OpenTimes.open() });

function TimeButton(props: { label: string; value: string; onChange: (time: string) => void }) {
  const { label, value, onChange } = props;
  const pick = async () => {
    const picked = await quietly(
      rootStore.picker.pickerList([hours, everyMinute], value.split(':'), true, label),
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
  const { data: times, failure, reload } = useAnswer(load, [], { quiet: true });
  const isChanged = Boolean(times?.isChanged);
  // Every way back leads to the gate's camera, from which the screen was opened.
  useWayBack(navigation, isChanged ? undefined : () => video.onBackVideo());
  useLeaveQuestion(navigation, () => isChanged, {
    ...unsaved,
    onYes: () => video.reopenDoor(),
  });
  if (!times)
    return (
      <SafeView>
        <Awaiting failure={failure} onRetry={reload} />
      </SafeView>
    );
  const { data, setAttr } = times;
  return (
    <CardPage
      bottomBar={<BottomBar text="确定" missing={times.fault} onPress={() => handled(times.save())} />}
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
      {times.isOwn && (
        <DangerButton style={styles.mlr16} onPress={() => handled(times.remove())}>
          删除
        </DangerButton>
      )}
    </CardPage>
  );
});

/** When the gate stands open by itself. Another venue's gate has times of its own. */
export default observer(function OpenTimesPage({ navigation }: ScreenProps) {
  return <OpenTimesForm key={currentScope().venue} navigation={navigation} />;
});

import { DangerButton } from 'kovan-component/ActionButton';
import { BottomBar } from 'kovan-component/BottomBar';
import { Center, Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Week } from 'kovan-component/week';
import { confirm } from 'kovan-state/alerts';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useAnswer } from 'kovan-state/useAnswer';
import { createStyle } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { everyMinute, hours } from '@/components/form/weekTimes';
import { unsaved, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { useWayBack } from '@/components/screen/useWayBack';

const styles = createStyle({
  times: { paddingHorizontal: 32, paddingBottom: 16, gap: 16 },
  time: { paddingVertical: 8, gap: 8 },
});

interface Times {
  start: string;
  end: string;
  /** In the order in which they were chosen. */
  days: number[];
}

async function load() {
  const setting = await rootStore.video.getDoorOpenSetting();
  const { start_hour, end_hour, period, is_default = 0 } = setting ?? { is_default: 1 };
  const times: Times = {
    start: start_hour || '12:00',
    end: end_hour || '12:00',
    days: period ? period.split(',').map(Number) : [],
  };
  return { data: { times, isOwn: !Number(is_default) } };
}

async function save({ start, end, days }: Times) {
  if (await confirm({ title: `确认修改长开门时间为${start}-${end}？` }))
    await rootStore.video.saveDoorOpenSetting(start, end, days.join());
}

async function remove() {
  if (await confirm({ title: '确认删除该常开门时间设置？', danger: true }))
    await rootStore.video.deleteDoorOpenSetting();
}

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

function OpenTimes({ navigation }: { navigation: Navigator }) {
  const { video } = rootStore;
  const { data: saved, failure, reload } = useAnswer(load, [], { quiet: true });
  const [edited, setEdited] = useState<Times>();
  const times = edited ?? saved?.times;
  const isChanged = JSON.stringify(times) !== JSON.stringify(saved?.times);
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
  const change = (part: Partial<Times>) => setEdited({ ...times, ...part });
  const fault = times.start > times.end && '开始时间不能大于结束时间';
  return (
    <CardPage bottomBar={<BottomBar text="确定" missing={fault} onPress={() => save(times)} />}>
      <Group title="长开关门时间">
        <Row centerV style={styles.times}>
          <TimeButton label="今日开门时间" value={times.start} onChange={(start) => change({ start })} />
          <Text size={48} color="text2">
            -
          </Text>
          <TimeButton label="今日关门时间" value={times.end} onChange={(end) => change({ end })} />
        </Row>
      </Group>
      <Group title="循环周期">
        <Week checked={times.days} onSelect={(days) => change({ days })} />
      </Group>
      {saved?.isOwn && (
        <DangerButton style={styles.mlr16} onPress={remove}>
          删除
        </DangerButton>
      )}
    </CardPage>
  );
}

/** When the gate stands open by itself. Another venue's gate has times of its own. */
export default observer(function OpenTimesPage({ navigation }: ScreenProps) {
  return <OpenTimes key={currentScope().venue} navigation={navigation} />;
});

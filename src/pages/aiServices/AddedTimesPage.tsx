import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { ScrollView } from 'react-native';
import { Figure } from '@/components/Amount';
import { openEntry } from '@/components/entry';
import { Group } from '@/components/form/FormPage';
import { aiStatisticsService } from '@/stores/aiServices/aiStatisticsService';
import { HoursSheet } from './HoursSheet';

const styles = createStyle({
  page: { gap: 24, paddingTop: 16, paddingBottom: 24 },
  row: { minHeight: 88, marginHorizontal: 32, paddingVertical: 16, gap: 16 },
  total: { minHeight: 120, paddingHorizontal: 32, gap: 16 },
  day: { width: 140 },
  added: { width: 232 },
});

interface LineProps {
  isHead?: boolean;
  name: string;
  /** Shown between `name` and `added`. */
  children?: ReactNode;
  added: ReactNode;
}

const Line = ({ isHead, name, children, added }: LineProps) => (
  <Row centerV bbcolor="underline" style={[styles.row, styles.bwb2]}>
    <Text
      size={28}
      bold={!isHead && 500}
      color={isHead ? 'text2' : 'black'}
      style={children ? styles.day : styles.flex}
    >
      {name}
    </Text>
    {children}
    <Text right size={28} color={isHead ? 'text2' : 'black'} style={styles.added}>
      {added}
    </Text>
  </Row>
);

const Total = ({ label, value, unit }: { label: string; value?: number | string; unit: string }) => (
  <Row centerV spread style={styles.total}>
    <Text size={28} color="text2">
      {label}
    </Text>
    <Figure value={value ?? 0} unit={unit} size={64} color="brandText" />
  </Row>
);

/** Shows how many extra hours and days the venue is open because it is an AI venue. */
export default observer(function AddedTimesPage() {
  const [isEditing, setEditing] = useState(false);
  const { data, loading, failure, reload } = useRequest(
    () => aiStatisticsService.getAddedTimes(currentScope().venue),
    [],
    { quiet: true },
  );
  if (loading || failure)
    return (
      <SafeView>
        <LoadingOrError failure={failure} onRetry={reload} />
      </SafeView>
    );
  const { business, shutdown } = data ?? {};
  const edit = () => openEntry({ notOnDemo: true, act: () => setEditing(true) });
  return (
    <SafeView
      bottomBar={
        rootStore.permission.isAllowed('stadium-info') && <BottomBar text="修改营业时间" onPress={edit} />
      }
    >
      <ScrollView tabIndex={0} contentContainerStyle={styles.page}>
        <Group>
          <Line isHead name="星期" added="新增营业时间(时)">
            <Text center size={28} color="text2" style={styles.flex}>
              场馆原营业时间
            </Text>
          </Line>
          {business?.list?.map(({ name, times, kovan }) => (
            <Line key={name} name={name} added={kovan}>
              <Box flex centerH>
                {(times?.length ? times : ['']).map((time, at) => (
                  <Text key={at} size={28} lineHeight={44} color="text2">
                    {time}
                  </Text>
                ))}
              </Box>
            </Line>
          ))}
          <Total label="每周 新增营业时间 共计" value={business?.total} unit="小时" />
        </Group>
        <Group>
          <Line isHead name="节假日" added="新增营业天数(天)" />
          {shutdown?.list?.map(({ name, shutdown_count }) => (
            <Line key={name} name={name} added={shutdown_count} />
          ))}
          <Total label="每年 新增营业天数 共计" value={shutdown?.total} unit="天" />
        </Group>
      </ScrollView>
      {isEditing && <HoursSheet onClose={() => setEditing(false)} />}
    </SafeView>
  );
});

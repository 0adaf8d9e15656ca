import { Row } from 'kovan-component/layout';
import { blockTaps } from 'kovan-component/overlay';
import { SafeView, type SafeViewProps } from 'kovan-component/SafeView';
import { Status } from 'kovan-component/Status';
import { Empty, FailureBar, LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { Failure } from 'kovan-util/failure';
import { useLayoutEffect } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';

const styles = createStyle({ head: { minHeight: 88, paddingHorizontal: 32, borderBottomWidth: 2 } });

export const EquipmentListHeader = ({ title = '', status = '当前状态' }) => (
  <Row spread centerV bcolor="underline" style={styles.head}>
    {[title, status].map((text) => (
      <Text key={text} bold size={32} color="black">
        {text}
      </Text>
    ))}
  </Row>
);

/** State of a device that can't be switched here. */
export const OnOff = ({ isOn }: { isOn: boolean }) => (
  <Status kind={isOn ? 'now' : 'past'}>{isOn ? '已开' : '已关'}</Status>
);

interface EquipmentListProps extends Pick<SafeViewProps, 'children' | 'bottomBar'> {
  /** Heading of the column with the names. */
  title: string;
  /** Number of rows; `undefined` until they have loaded. */
  count: number | undefined;
  /** Shown if the venue has no such equipment. */
  empty: string;
  failure?: Failure;
  reload: () => unknown;
}

/** Page that lists one type of the venue's equipment. */
export function EquipmentList({
  title,
  count,
  empty,
  failure,
  reload,
  children,
  ...page
}: EquipmentListProps) {
  // Ignores taps for a moment: the failure bar pushes the rows down, so a tap could hit the wrong switch.
  useLayoutEffect(() => {
    if (failure) blockTaps();
  }, [failure]);
  if (count)
    return (
      <CardPage {...page}>
        <FailureBar text={failure?.message} onRetry={reload} />
        <Group>
          <EquipmentListHeader title={title} />
          {children}
        </Group>
      </CardPage>
    );
  return (
    <SafeView {...page}>
      {count === 0 && !failure ? (
        <Empty text={empty} />
      ) : (
        <LoadingOrError failure={failure} onRetry={reload} />
      )}
    </SafeView>
  );
}

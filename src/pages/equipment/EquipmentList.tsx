import { Row } from 'kovan-component/layout';
import { raiseShield } from 'kovan-component/overlay';
import { SafeView, type SafeViewProps } from 'kovan-component/SafeView';
import { Status } from 'kovan-component/Status';
import { Awaiting, Empty, FailureBar } from 'kovan-component/states';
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

/** The state of what is switched elsewhere. */
export const OnOff = ({ isOn }: { isOn: boolean }) => (
  <Status kind={isOn ? 'now' : 'past'}>{isOn ? '已开' : '已关'}</Status>
);

interface EquipmentListProps extends Pick<SafeViewProps, 'children' | 'bottomBar'> {
  /** Over the names. */
  title: string;
  /** Of the rows; nothing while they aren't known. */
  count: number | undefined;
  /** Says that the venue has no such equipment. */
  empty: string;
  failure?: Failure;
  reload: () => unknown;
}

/** A page with the venue's equipment of one kind. */
export function EquipmentList({
  title,
  count,
  empty,
  failure,
  reload,
  children,
  ...page
}: EquipmentListProps) {
  // The rows make room for its bar: a tap on its way to one would switch another.
  useLayoutEffect(() => {
    if (failure) raiseShield();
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
      {count === 0 && !failure ? <Empty text={empty} /> : <Awaiting failure={failure} onRetry={reload} />}
    </SafeView>
  );
}

import { Box, Button } from 'kovan-component/Box';
import { Empty, FailureBar, Loading } from 'kovan-component/states';
import { Radio } from 'kovan-component/toggles';
import type { RequestState } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import type { ComponentProps, ReactNode } from 'react';
import { Group } from '@/components/form/FormPage';

const styles = createStyle({
  row: { minHeight: 104, paddingHorizontal: 32, paddingVertical: 16, gap: 20 },
  line: { marginHorizontal: 32 },
  empty: { minHeight: 0 },
});

interface ChoiceGroupProps<Option> {
  title: string;
  request: RequestState<Option[]> & { reload: () => unknown };
  empty: Omit<ComponentProps<typeof Empty>, 'style'>;
  keyOf: (option: Option) => string | number;
  isChosen: (option: Option) => boolean;
  onPress: (option: Option) => void;
  children: (option: Option) => ReactNode;
}

/** A group of checkboxes for options that are loaded from the servers. */
export function ChoiceGroup<Option>(props: ChoiceGroupProps<Option>) {
  const { title, request, empty, keyOf, isChosen, onPress, children } = props;
  const { data, failure, reload } = request;
  return (
    <Group title={title}>
      <FailureBar text={failure?.message} onRetry={reload} />
      {!data && !failure && <Loading text="请稍后" style={styles.empty} />}
      {data?.length === 0 && !failure && <Empty {...empty} style={styles.empty} />}
      {data?.map((option) => (
        <Button
          key={keyOf(option)}
          accessibilityRole="checkbox"
          aria-checked={isChosen(option)}
          onPress={() => onPress(option)}
        >
          <Box row centerV style={styles.row}>
            {children(option)}
            <Radio enable={isChosen(option)} />
          </Box>
          <Box height={2} color="underline" style={styles.line} />
        </Button>
      ))}
    </Group>
  );
}

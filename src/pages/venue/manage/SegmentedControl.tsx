import { Center, Row } from 'kovan-component/layout';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';

interface SegmentedControlProps<Option> {
  label: string;
  options: readonly Option[];
  current: Option;
  /** Called even if the option is already the current one. */
  onPress: (option: Option) => unknown;
}

/** Options side by side, with the current one highlighted. */
export function SegmentedControl<Option extends { label: string }>({
  label,
  options,
  current,
  onPress,
}: SegmentedControlProps<Option>) {
  const palette = usePalette();
  return (
    <Row role="radiogroup" accessibilityLabel={label} borderRadius={16} color={palette.quietSoft}>
      {options.map((option) => {
        const isCurrent = option === current;
        return (
          <Center
            flex
            key={option.label}
            height={88}
            borderRadius={16}
            color={isCurrent ? 'brand' : undefined}
            accessibilityRole="radio"
            aria-checked={isCurrent}
            onPress={() => onPress(option)}
          >
            <Text size={30} bold={isCurrent} color={isCurrent ? 'black' : palette.text2}>
              {option.label}
            </Text>
          </Center>
        );
      })}
    </Row>
  );
}

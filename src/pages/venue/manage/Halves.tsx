import { useInk } from 'kovan-component/ground';
import { Center, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';

interface HalvesProps<Option> {
  label: string;
  options: readonly Option[];
  current: Option;
  /** Also for the one that is current. */
  onPress: (option: Option) => unknown;
}

/** Two ways side by side; the one that runs now is yellow. */
export function Halves<Option extends { label: string }>({
  label,
  options,
  current,
  onPress,
}: HalvesProps<Option>) {
  const ink = useInk();
  return (
    <Row role="radiogroup" accessibilityLabel={label} borderRadius={16} color={ink.quietSoft}>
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
            <Text size={30} bold={isCurrent} color={isCurrent ? 'black' : ink.text2}>
              {option.label}
            </Text>
          </Center>
        );
      })}
    </Row>
  );
}

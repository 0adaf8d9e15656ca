import { Center, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';

interface ChoicesProps {
  label: string;
  choices: readonly { code: number; text: string }[];
  chosen: number;
  onChoose: (code: number) => void;
}

const styles = createStyle({
  row: { gap: getSize(16) },
  label: { flex: 1 },
  choice: { paddingHorizontal: 20, borderWidth: 1 },
});

/** One out of a few, all in sight. */
export const Choices = ({ label, choices, chosen, onChoose }: ChoicesProps) => (
  <Row centerV height={96} style={styles.row} accessibilityRole="radiogroup" accessibilityLabel={label}>
    <Text size={28} color="black" style={styles.label}>
      {label}
    </Text>
    {choices.map(({ code, text }) => (
      <Center
        key={code}
        height={72}
        borderRadius={12}
        color={code === chosen ? 'brand' : 'white'}
        bcolor={code === chosen ? 'brand' : 'underline'}
        style={styles.choice}
        accessibilityRole="radio"
        aria-checked={code === chosen}
        onPress={() => onChoose(code)}
      >
        <Text size={24} bold={code === chosen} color={code === chosen ? 'black' : 'label'}>
          {text}
        </Text>
      </Center>
    ))}
  </Row>
);

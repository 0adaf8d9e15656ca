import { Box, Button } from 'kovan-component/Box';
import { ItemBase } from 'kovan-component/itemInput';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';

const sexes = [
  { sex: 1, label: '男', icon: 'male', color: '#1890FF' },
  { sex: 2, label: '女', icon: 'female', color: '#FF4961' },
] as const;

export function SexRow({ value, onChange }: { value: number; onChange: (sex: number) => void }) {
  const chosen = sexes.find(({ sex }) => sex === value);
  return (
    <ItemBase label="性别">
      <Text size={32} color={chosen ? 'black' : 'text2'} style={styles.flex}>
        {chosen?.label ?? '请选择性别'}
      </Text>
      <Box row role="radiogroup" accessibilityLabel="性别">
        {sexes.map(({ sex, label, icon, color }) => (
          <Button
            key={sex}
            right
            centerV
            width={104}
            height={88}
            accessibilityRole="radio"
            accessibilityLabel={label}
            aria-checked={sex === value}
            onPress={() => onChange(sex)}
          >
            <Box
              center
              width={88}
              height={64}
              borderRadius={12}
              bcolor={sex === value ? color : 'underline'}
              style={sex === value ? styles.bw4 : styles.bw2}
            >
              <Icons name={icon} size={40} color={sex === value ? color : 'hint'} />
            </Box>
          </Button>
        ))}
      </Box>
    </ItemBase>
  );
}

/*
 * Shows two BrandButtons, a pair of SwitchButtons and a gradient Button. The presses feed two
 * pieces of state: a count, shown in the first button's label, and one boolean shared by the two
 * switches.
 */
import { Button } from 'kovan-component/Box';
import { BrandButton, SwitchButton } from 'kovan-component/button';
import { Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { useState } from 'react';

export function Buttons() {
  const [count, setCount] = useState(0);
  // One boolean serves as a two-way choice: the second switch shows its negation, so exactly one
  // of the pair is checked.
  const [checked, setChecked] = useState(false);
  // The disabled button gets this same handler, so a press that got through would show in the
  // count.
  const add = () => setCount(count + 1);
  return (
    <>
      <BrandButton onPress={add}>点了 {count} 次</BrandButton>
      <SizedBox height={20} />
      <BrandButton disabled onPress={add}>
        不可用
      </BrandButton>
      <SizedBox height={20} />
      <Row spread>
        <SwitchButton checked={checked} onPress={() => setChecked(true)}>
          男
        </SwitchButton>
        <SwitchButton checked={!checked} onPress={() => setChecked(false)}>
          女
        </SwitchButton>
      </Row>
      <SizedBox height={20} />
      <Button
        onPress={add}
        center
        height={88}
        borderRadius={44}
        gradient={{ colors: ['#FF8700', '#FFBC00'] }}
      >
        <Text size={32} color="black">
          渐变按钮
        </Text>
      </Button>
    </>
  );
}

import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Checkbox, Radio, Switch } from 'kovan-component/toggles';
import { useState } from 'react';

const toggles = { 开关: Switch, 单选: Radio, 多选: Checkbox };

export function Toggles() {
  const [enable, setEnable] = useState(false);
  return Object.entries(toggles).map(([name, Toggle]) => (
    <Row key={name} centerV spread height={80}>
      <Text size={28}>{name}</Text>
      <Toggle accessibilityLabel={name} enable={enable} onPress={() => setEnable(!enable)} />
      <Toggle enable={!enable} />
    </Row>
  ));
}

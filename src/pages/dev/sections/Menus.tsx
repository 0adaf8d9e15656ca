/*
 * Shows a dropdown of twelve courts, where the picked entry becomes both the menu's content and
 * the label of its trigger.
 */
import { DropdownMenu } from 'kovan-component/DropdownMenu';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { useState } from 'react';

const courts = Array.from({ length: 12 }, (_, index) => `${index + 1}号片场`);

export function Menus() {
  // Holds the entry's text, not its index, so setCourt can be passed directly as the press
  // handler.
  const [court, setCourt] = useState(courts[0]);
  return (
    <Row>
      <DropdownMenu menuList={courts} content={court} onPress={setCourt}>
        <Row centerV height={88}>
          <Text size={32} color="black">
            {court}
          </Text>
          <Icons name="arrow_down" size={28} color="black" />
        </Row>
      </DropdownMenu>
    </Row>
  );
}

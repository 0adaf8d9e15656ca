import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type MemberList, type Sort, sorts } from './MemberList';

const styles = createStyle({
  arrows: { marginLeft: 6 },
  up: { transform: [{ rotate: '180deg' }], marginBottom: getSize(-4) },
});

export const SortRow = observer(({ list }: { list: MemberList }) => (
  <Box row style={styles.plr16}>
    {(Object.keys(sorts) as Sort[]).map((name) => {
      const isOn = list.order.by === name;
      const { rising } = list.order;
      return (
        <Button
          key={name}
          flex
          row
          center
          height={88}
          accessibilityLabel={isOn ? `${name}，${rising ? '升序' : '降序'}` : name}
          onPress={() => list.sortBy(name)}
        >
          <Text size={28} bold={isOn} color={isOn ? 'brand' : 'text2Dark'}>
            {name}
          </Text>
          <Box style={styles.arrows}>
            <Icons
              name="triangle_down"
              size={20}
              color={isOn && rising ? 'brand' : 'hint'}
              style={styles.up}
            />
            <Icons name="triangle_down" size={20} color={isOn && !rising ? 'brand' : 'hint'} />
          </Box>
        </Button>
      );
    })}
  </Box>
));

import { MainButton } from 'kovan-component/ActionButton';
import { CustomItem } from 'kovan-component/item';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { Sheet } from 'kovan-component/Sheet';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import { createStyle } from 'kovan-style/style';
import { useState } from 'react';
import { clubService, pageSizes } from '@/stores/club/clubService';
import type { ClubRow } from '@/stores/club/types';

const styles = createStyle({ note: { paddingHorizontal: 32, paddingTop: 24, paddingBottom: 8 } });

interface ClubFilterProps {
  visible: boolean;
  onClose: () => void;
  onConfirm: (clubIds: number[]) => void;
}

/**
 * Sheet to choose clubs whose members are left out of the list of players. The choice is still there when the
 * sheet opens again.
 */
export function ClubFilter({ visible, onClose, onConfirm }: ClubFilterProps) {
  const [ticked, setTicked] = useState<number[]>([]);
  const toggle = (id: number) =>
    setTicked((old) => (old.includes(id) ? old.filter((one) => one !== id) : [...old, id]));
  return (
    <Sheet
      visible={visible}
      title="选择不显示的俱乐部"
      scrollable={false}
      footer={<MainButton onPress={() => onConfirm(ticked)}>确定</MainButton>}
      onClose={onClose}
    >
      <Text size={28} lineHeight={42} color="text2" style={styles.note}>
        已选俱乐部的成员将不显示在列表
      </Text>
      <RefreshView<ClubRow>
        perpage={pageSizes.clubs}
        api={(page) => clubService.getStadiumClubs(page)}
        empty="暂无俱乐部"
        renderItem={({ item }) => {
          const isTicked = ticked.includes(Number(item.id));
          return (
            <CustomItem
              divide
              label={item.club_name}
              next={<Checkbox enable={isTicked} />}
              accessibilityRole="checkbox"
              aria-checked={isTicked}
              onPress={() => toggle(Number(item.id))}
            />
          );
        }}
      />
    </Sheet>
  );
}

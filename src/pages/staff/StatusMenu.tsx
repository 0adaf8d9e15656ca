import { Box, Button } from 'kovan-component/Box';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';
import { screenHeight } from 'kovan-style/units';
import { Fragment } from 'react';
import { type StaffStatus, statuses } from './statuses';

const styles = createStyle({
  menu: { position: 'absolute', right: 48, boxShadow: '0 2px 10px rgba(0, 0, 0, 0.3)' },
  line: { marginVertical: getSize(-1) },
});

interface StatusMenuProps {
  /** Distance of the tapped status from the top of the screen, in screen units (see `getSize`). */
  top: number;
  onChoose: (status: StaffStatus) => unknown;
  onClose: () => void;
}

/** Menu that covers the tapped status or, if the status is near the bottom of the screen, opens above it. */
export function StatusMenu({ top, onChoose, onClose }: StatusMenuProps) {
  const height = getSize(192);
  const position = { top: top - (top + 2 * height > screenHeight ? height : getSize(60)) };
  return (
    <Popup visible label="账号状态" hasOverlay={false} onCancel={onClose} onOutside={onClose}>
      <Box centerH width={200} borderRadius={16} color="white" style={[styles.menu, position]}>
        {statuses.map((status, index) => (
          <Fragment key={status.value}>
            {index > 0 && <Box width={152} height={2} color="underline" style={styles.line} />}
            <Button center full height={96} onPress={() => onChoose(status)}>
              <Text size={32} color={status.color}>
                {status.label}
              </Text>
            </Button>
          </Fragment>
        ))}
      </Box>
    </Popup>
  );
}

import { CustomItem } from './item';
import type { ItemProps } from './itemRows';
import { Switch } from './toggles';

interface SwitchRowProps extends ItemProps {
  enable?: boolean;
  onChange: (enable: boolean) => unknown;
}

/** A setting that is on or off. The whole row is the switch. */
export const SwitchRow = ({ enable = false, onChange, ...row }: SwitchRowProps) => (
  <CustomItem
    accessibilityRole="switch"
    aria-checked={enable}
    {...row}
    next={<Switch enable={enable} disabled={row.disabled} />}
    onPress={() => onChange(!enable)}
  />
);

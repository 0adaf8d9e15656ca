import type { ItemProps } from './item';
import { CustomItem } from './item';
import { Switch } from './toggles';

interface SwitchRowProps extends ItemProps {
  enable?: boolean;
  /** A change is under way. */
  busy?: boolean;
  onChange: (enable: boolean) => unknown;
}

/** A setting that is on or off. The whole row is the switch. */
export const SwitchRow = ({ enable = false, busy, onChange, ...row }: SwitchRowProps) => (
  <CustomItem
    accessibilityRole="switch"
    aria-checked={enable}
    aria-busy={busy}
    {...row}
    next={<Switch enable={enable} busy={busy} disabled={row.disabled} />}
    onPress={() => !busy && onChange(!enable)}
  />
);

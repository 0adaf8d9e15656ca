import type { ItemProps } from './item';
import { CustomItem } from './item';
import { Switch } from './toggles';

interface SwitchRowProps extends ItemProps {
  enable?: boolean;
  /** Whether a change is being saved. Taps are ignored during that time. */
  busy?: boolean;
  onChange: (enable: boolean) => unknown;
}

/** A row with a switch. A tap anywhere on the row changes the setting. */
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

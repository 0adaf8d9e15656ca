import { Button, type ButtonProps } from 'kovan-component/Box';
import { touch } from 'kovan-component/TextButton';
import { way } from 'kovan-state/routes';
import { observer } from 'mobx-react-lite';
import type { Agree } from '@/stores/agreements/Agree';

interface AgreeLinkProps extends Omit<ButtonProps, 'params'> {
  agreement: Agree;
  /** Replaces single parameters of the page: its title, its address, the reading record. */
  agreeParam?: object;
  /** Runs when the page was left. */
  callback?: () => void;
}

/** Opens an agreement. What is drawn for it are the children. */
export const AgreeLink = observer(({ agreement, agreeParam, callback, style, ...button }: AgreeLinkProps) => (
  <Button
    {...way('Web', agreement.getParams({ callback, ...agreeParam }))}
    accessibilityRole="link"
    centerV
    {...button}
    style={[touch, style]}
  />
));

import { Button, type ButtonProps } from 'kovan-component/Box';
import { touch } from 'kovan-component/TextButton';
import { linkTo } from 'kovan-state/routes';
import { observer } from 'mobx-react-lite';
import type { Agree } from '@/stores/agreements/Agree';

interface AgreeLinkProps extends Omit<ButtonProps, 'params'> {
  agreement: Agree;
  /** Overrides parameters of the agreement's page, such as its title or URL. */
  agreeParam?: object;
  /** Called when the user has left the agreement's page. */
  callback?: () => void;
}

/** A link to an agreement, with the children as its content. */
export const AgreeLink = observer(({ agreement, agreeParam, callback, style, ...button }: AgreeLinkProps) => (
  <Button
    {...linkTo('Web', agreement.getParams({ callback, ...agreeParam }))}
    accessibilityRole="link"
    centerV
    {...button}
    style={[touch, style]}
  />
));

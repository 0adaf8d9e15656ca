import { ActionButton, type ActionButtonProps } from 'kovan-component/ActionButton';
import { Button, type ButtonProps } from 'kovan-component/Box';
import { CardCover } from './CardCover';

/** A button in the colour and size of the `CoverImage` preset `name`. */
export const BaseButton = ({ name, ...props }: ButtonProps & { name: string }) => (
  <CardCover name={name}>
    <Button center full height="100%" {...props} />
  </CardCover>
);

export const SubmitButton = ({ text, ...props }: ActionButtonProps & { text?: string }) => (
  <ActionButton width={686} {...props}>
    {text}
  </ActionButton>
);

export const LogoutButton = (props: ActionButtonProps) => (
  <SubmitButton kind="danger" text="退出登录" {...props} />
);

export const GoButton = (props: ButtonProps) => <BaseButton {...props} name="go" />;
export const GoSingleButton = (props: ButtonProps) => <BaseButton {...props} name="go_single" />;

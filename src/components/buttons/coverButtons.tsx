import { Button, type ButtonProps } from 'kovan-component/button';
import { Text } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { CardCover } from '../CardCover';

/** A button that fills the cover of the given name. */
export const BaseButton = ({ name, ...props }: ButtonProps & { name: string }) => (
  <CardCover name={name}>
    <Button center full height="100%" {...props} />
  </CardCover>
);

const labelled =
  (name: string, color: Color, fixed?: string) =>
  ({ text = fixed, ...props }: ButtonProps & { text?: string }) => (
    <BaseButton name={name} {...props}>
      <Text center size={36} color={color}>
        {text}
      </Text>
    </BaseButton>
  );

export const SubmitButton = labelled('btn', 'black');
export const LogoutButton = labelled('item', 'brandText', '退出登录');

export const GoButton = (props: ButtonProps) => <BaseButton {...props} name="go" />;
export const GoSingleButton = (props: ButtonProps) => <BaseButton {...props} name="go_single" />;

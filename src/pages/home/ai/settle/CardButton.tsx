import { type ActionButtonProps, MainButton } from 'kovan-component/ActionButton';

/** The main button on the settlement cards. */
export const CardButton = ({ children = '申请结算', ...props }: ActionButtonProps) => (
  <MainButton size={32} {...props}>
    {children}
  </MainButton>
);

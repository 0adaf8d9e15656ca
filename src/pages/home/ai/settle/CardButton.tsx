import { type ActionButtonProps, MainButton } from 'kovan-component/ActionButton';

/** The main button of the settlement's cards. */
export const CardButton = ({ children = '申请结算', ...props }: ActionButtonProps) => (
  <MainButton size={32} {...props}>
    {children}
  </MainButton>
);

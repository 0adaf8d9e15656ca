import { TextButton } from 'kovan-component/TextButton';
import type { RouteName } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';
import { useState } from 'react';
import { FormPage, type FormPageProps } from '@/components/form/FormPage';
import { MobileChangeHelpSheet } from './HelpSheet';
import { MobileChangeSteps } from './Steps';

interface StepPageProps extends Omit<FormPageProps, 'button'> {
  /**
   * If false, this is the second step, which binds the new number. Otherwise it is the first step, which
   * verifies the user's identity.
   */
  first?: boolean;
  /**
   * Route of the screen where the user can choose another verification method. If omitted, the help doesn't
   * offer that option.
   */
  methodRoute?: RouteName;
}

/** A step of the phone number change, with its inputs, a button to continue, and help. */
export function StepPage({ first, methodRoute, children, ...page }: StepPageProps) {
  const [isHelpOpen, setHelp] = useState(false);
  return (
    <FormPage button="下一步" {...page}>
      <MobileChangeSteps first={first} />
      {children}
      <TextButton style={styles.mlr16} onPress={() => setHelp(true)}>
        遇到问题？
      </TextButton>
      <MobileChangeHelpSheet visible={isHelpOpen} onClose={() => setHelp(false)} to={methodRoute} />
    </FormPage>
  );
}

import { TextButton } from 'kovan-component/TextButton';
import type { RouteName } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';
import { useState } from 'react';
import { FormPage, type FormPageProps } from '@/components/form/FormPage';
import { MobileChangeHelpSheet } from './HelpSheet';
import { MobileChangeSteps } from './Steps';

interface StepPageProps extends Omit<FormPageProps, 'button'> {
  /** The identity check; else the new number. */
  first?: boolean;
  /** Without it the help doesn't offer another way. */
  chooser?: RouteName;
}

/** One step with its inputs, "next", and help. */
export function StepPage({ first, chooser, children, ...page }: StepPageProps) {
  const [asksHelp, setHelp] = useState(false);
  return (
    <FormPage button="下一步" {...page}>
      <MobileChangeSteps first={first} />
      {children}
      <TextButton style={styles.mlr16} onPress={() => setHelp(true)}>
        遇到问题？
      </TextButton>
      <MobileChangeHelpSheet visible={asksHelp} onClose={() => setHelp(false)} to={chooser} />
    </FormPage>
  );
}

import { BrandButton } from 'kovan-component/button';
import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import type { RouteName } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';
import { type ReactNode, useState } from 'react';
import { Keyboard } from 'react-native';
import { MobileChangeHelpSheet } from './HelpSheet';
import { light } from './light';
import { MobileChangeSteps } from './Steps';

interface StepPageProps {
  /** The identity check; else the new number. */
  first?: boolean;
  /** Without it the help doesn't offer another way. */
  chooser?: RouteName;
  onNext: () => void;
  onBackPress?: () => unknown;
  children: ReactNode;
}

/** One step with its inputs, "next", and help. */
export function StepPage({ first = true, chooser, onNext, onBackPress, children }: StepPageProps) {
  const [asksHelp, setHelp] = useState(false);
  return (
    <SafeView keyboard back={Boolean(onBackPress)} onBackPress={onBackPress} {...light}>
      <MobileChangeSteps first={first} />
      {children}
      <BrandButton
        style={styles.mt64}
        onPress={() => {
          Keyboard.dismiss();
          onNext();
        }}
      >
        下一步
      </BrandButton>
      <Column center height={96} onPress={() => setHelp(true)}>
        <Text size={28} color="label">
          遇到问题？
        </Text>
      </Column>
      <MobileChangeHelpSheet visible={asksHelp} onClose={() => setHelp(false)} to={chooser} />
    </SafeView>
  );
}

export const Caption = ({ text }: { text: string }) => (
  <Text size={28} color="label" lineHeight={44} style={[styles.mlr32, styles.mt48, styles.mb16]}>
    {text}
  </Text>
);

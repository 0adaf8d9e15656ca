import { useNavigation } from '@react-navigation/native';
import { BottomBar, type BottomBarProps } from 'kovan-component/BottomBar';
import { balanced } from 'kovan-component/DialogCard';
import { Card, Round } from 'kovan-component/layout';
import { StateLayout } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Navigator } from 'kovan-state/navigator';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { useOnGoBack } from './useOnGoBack';

interface DonePageProps extends Pick<BottomBarProps, 'missing' | 'onMissing'> {
  title: string;
  hint?: string;
  /** Shown in a card below the texts, such as "下单时间：2026年05月13日 10:17". */
  lines?: string[];
  button: string;
  onPress: () => unknown;
  /** Called when the manager goes back. Default: `onPress`. */
  onBack?: () => unknown;
  /** Cards below the texts. */
  children?: ReactNode;
}

const successIcon = (
  <Round center width={160} height={160} color="successDark">
    <Icons name="check" size={80} color="black" />
  </Round>
);

/** A success page with a button to continue. */
export function DonePage(props: DonePageProps) {
  const { title, hint, lines = [], button, onPress, onBack = onPress, children, ...bar } = props;
  const back = () => {
    onBack();
    return true;
  };
  // Also handle a swipe and the browser's back button, which would otherwise return to the finished flow.
  useOnGoBack(useNavigation<Navigator>(), onBack);
  return (
    <CardPage onBackPress={back} bottomBar={<BottomBar {...bar} text={button} onPress={onPress} />}>
      <StateLayout picture={successIcon}>
        <Text center bold size={36} lineHeight={52} color="white">
          {title}
        </Text>
        {hint ? (
          <Text center size={28} lineHeight={42} color="text2Dark" style={balanced}>
            {hint}
          </Text>
        ) : null}
      </StateLayout>
      {lines.length > 0 && (
        <Card color="white" style={[styles.plr32, styles.ptb24]}>
          {lines.map((line) => (
            <Text key={line} selectable size={28} lineHeight={56} color="black">
              {line}
            </Text>
          ))}
        </Card>
      )}
      {children}
    </CardPage>
  );
}

import { useNavigation } from '@react-navigation/native';
import { BottomBar, type BottomBarProps } from 'kovan-component/BottomBar';
import { balanced } from 'kovan-component/DialogCard';
import { Card, Round } from 'kovan-component/layout';
import { Blank } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Navigator } from 'kovan-state/navigator';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { useWayBack } from './useWayBack';

interface DonePageProps extends Pick<BottomBarProps, 'missing' | 'onMissing'> {
  title: string;
  hint?: string;
  /** In a card under the words: "下单时间：2026年05月13日 10:17". */
  lines?: string[];
  button: string;
  onPress: () => unknown;
  /** The back key; without it, the button's action. */
  onBack?: () => unknown;
  /** Cards under the words. */
  children?: ReactNode;
}

const mark = (
  <Round center width={160} height={160} color="successDark">
    <Icons name="check" size={80} color="black" />
  </Round>
);

/** Says that something has succeeded, and leads on. */
export function DonePage(props: DonePageProps) {
  const { title, hint, lines = [], button, onPress, onBack = onPress, children, ...bar } = props;
  const back = () => {
    onBack();
    return true;
  };
  // A swipe or the browser's back would return into the flow that is over.
  useWayBack(useNavigation<Navigator>(), onBack);
  return (
    <CardPage onBackPress={back} bottomBar={<BottomBar {...bar} text={button} onPress={onPress} />}>
      <Blank picture={mark}>
        <Text center bold size={36} lineHeight={52} color="white">
          {title}
        </Text>
        {hint ? (
          <Text center size={28} lineHeight={42} color="text2Dark" style={balanced}>
            {hint}
          </Text>
        ) : null}
      </Blank>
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

import { useNavigation } from '@react-navigation/native';
import { BottomBar } from 'kovan-component/BottomBar';
import { balanced } from 'kovan-component/DialogCard';
import { Round } from 'kovan-component/layout';
import { Blank } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Navigator } from 'kovan-state/navigator';
import type { ReactNode } from 'react';
import { CardPage } from './FormPage';
import { useWayBack } from './useWayBack';

interface DonePageProps {
  title: string;
  hint?: string;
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
export function DonePage({ title, hint, button, onPress, onBack = onPress, children }: DonePageProps) {
  const back = () => {
    onBack();
    return true;
  };
  // A swipe or the browser's back would return into the flow that is over.
  useWayBack(useNavigation<Navigator>(), onBack);
  return (
    <CardPage onBackPress={back} bottomBar={<BottomBar text={button} onPress={onPress} />}>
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
      {children}
    </CardPage>
  );
}

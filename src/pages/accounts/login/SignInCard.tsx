import { Card } from 'kovan-component/layout';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';

/** The inputs of a sign-in. The ground shines through. */
export const SignInCard = ({ children }: { children: ReactNode }) => (
  <Card color="rgba(255,255,255,0.1)" style={styles.pb24}>
    {children}
  </Card>
);

/** For an input on that card, which is too light for the usual grey of an example. */
export const signInField = { placeholderTextColor: 'text2Dark' };

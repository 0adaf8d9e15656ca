import { Card } from 'kovan-component/layout';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';

/** A translucent card for the inputs of a sign-in screen. */
export const SignInCard = ({ children }: { children: ReactNode }) => (
  <Card color="rgba(255,255,255,0.1)" style={styles.pb24}>
    {children}
  </Card>
);

/** Props for an input on a `SignInCard`, where the usual placeholder grey is hard to read. */
export const signInInputProps = { placeholderTextColor: 'text2Dark' };

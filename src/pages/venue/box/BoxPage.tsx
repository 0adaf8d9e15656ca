import { Image } from 'kovan-component/image';
import { Card } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar, LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type ReactElement, type ReactNode, useEffect } from 'react';
import { CardPage } from '@/components/form/FormPage';
import type { BoxPayment } from './BoxPayment';

interface BoxPageProps {
  payment: BoxPayment;
  /** Shown above the image of the box. */
  heading?: string;
  bottomBar: ReactElement;
  /** Shown below the image of the box. */
  children: ReactNode;
}

const styles = createStyle({
  card: { paddingTop: 32, paddingHorizontal: 32, paddingBottom: 16 },
  picture: { alignSelf: 'center', marginVertical: 24 },
});

/**
 * The page for paying the deposit or the price of the AI box. Shows no amount and no button until the
 * payment's record has loaded.
 */
export const BoxPage = observer(({ payment, heading, bottomBar, children }: BoxPageProps) => {
  useEffect(() => payment.open(), [payment]);
  const { record, load, isLoading } = payment;
  const failure = isLoading ? undefined : payment.failure;
  if (!record) {
    return (
      <SafeView>
        <LoadingOrError failure={failure} onRetry={load} />
      </SafeView>
    );
  }
  return (
    <CardPage bottomBar={bottomBar}>
      <FailureBar text={failure?.message} onRetry={load} />
      <Card color="white" style={styles.card}>
        {heading ? (
          <Text bold size={32} lineHeight={46} color="black">
            {heading}
          </Text>
        ) : null}
        <Image
          aria-hidden
          source={require('@/assets/venue/ai-box.webp')}
          mode="contain"
          width={450}
          height={560}
          style={styles.picture}
        />
        {children}
      </Card>
    </CardPage>
  );
});

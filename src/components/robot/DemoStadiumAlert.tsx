import { MainButton } from 'kovan-component/ActionButton';
import { Image } from 'kovan-component/image';
import { Center, Column, Positioned } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { AskOptions } from 'kovan-state/AlertBase';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';

/** Text colour of the title of a `DemoStadiumAlert`, and of explanations in its body. */
export const cardTextColor = 'rgba(123, 85, 0, 1)';

const width = 718;
const warm = { colors: ['rgba(255, 241, 203, 1)', 'rgba(255, 255, 255, 1)'] };

const styles = createStyle({ corners: { borderRadius: 24 }, band: { top: 0, left: 0, right: 0 } });

interface CardProps {
  /** Shown on the ribbon. */
  title?: string;
  height?: number;
  confirmText?: string;
  onConfirm?: () => unknown;
  children?: ReactNode;
}

/** A card for an illustrated explanation, with a title ribbon, a body and one large button. */
export const DemoStadiumAlert = ({
  title,
  height = 480,
  confirmText = '好的',
  onConfirm,
  children,
}: CardProps) => (
  <Column
    centerH
    width={width}
    height={height}
    color="white"
    gradient={warm}
    style={[styles.corners, styles.pb32]}
  >
    <Image aria-hidden source={require('@/assets/dialogs/ribbon.webp')} width={526} height={96} />
    <Positioned style={styles.band}>
      <Center height={96}>
        <Text role="heading" size={36} color={cardTextColor}>
          {title}
        </Text>
      </Center>
    </Positioned>
    {children}
    <Column flex />
    <MainButton width={654} borderRadius={24} size={32} textColor="rgba(52, 36, 0, 1)" onPress={onConfirm}>
      {confirmText}
    </MainButton>
  </Column>
);

/** Opens a `DemoStadiumAlert` above any open dialog. The button runs `onConfirm` and closes the card. */
export function showExampleCard({ onConfirm, ...card }: CardProps, options?: AskOptions) {
  const { alertRepeat } = rootStore;
  const confirm = () => {
    onConfirm?.();
    alertRepeat.hide();
  };
  alertRepeat.tapAlertBase({
    title: <DemoStadiumAlert {...card} onConfirm={confirm} />,
    width,
    style: styles.corners,
    footerVisible: false,
    ...options,
  });
}

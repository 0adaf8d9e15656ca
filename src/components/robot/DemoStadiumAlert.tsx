import { MainButton } from 'kovan-component/ActionButton';
import { Image } from 'kovan-component/image';
import { Center, Column, Positioned } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { AskOptions } from 'kovan-state/AlertBase';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';

/** Of the title, and of a body that explains. */
export const cardInk = 'rgba(123, 85, 0, 1)';

const width = 718;
const warm = { colors: ['rgba(255, 241, 203, 1)', 'rgba(255, 255, 255, 1)'] };

const styles = createStyle({ corners: { borderRadius: 24 }, band: { top: 0, left: 0, right: 0 } });

interface CardProps {
  /** Stands on the ribbon. */
  title?: string;
  height?: number;
  confirmText?: string;
  onConfirm?: () => unknown;
  children?: ReactNode;
}

/** The frame of an illustrated explanation: a ribbon, the body, one large button. */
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
        <Text role="heading" size={36} color={cardInk}>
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

/** Opens such a card over whatever dialog shows. Its button runs `onConfirm` and closes it. */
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

import { Container } from 'kovan-component/Box';
import { ItemRadio, type RadioProps } from 'kovan-component/item';
import { ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { Card, Positioned } from 'kovan-component/layout';
import { Base } from 'kovan-icon/Base';
import { styles as sizes } from 'kovan-icon/Icon';
import type { ArtName } from 'kovan-icon/Illustration';
import { PictureView } from 'kovan-icon/PictureView';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import type { ImageSourcePropType, ImageStyle, StyleProp, ViewStyle } from 'react-native';

const styles = createStyle({
  ring: { borderWidth: 1, borderColor: '#dcdcdc', borderRadius: 999, overflow: 'hidden' },
  corner: { top: 0, right: 14 },
  right: { textAlign: 'right' },
});

// Rows and pictures for account pages. Kept for code outside this repository: the app itself only shows them
// on the development page `KitPage`.

export const ItemCardRadio = (props: RadioProps) => (
  <Card color="white">
    <ItemRadio full {...props} />
  </Card>
);

interface ImageRemoteProps {
  /** Name of an icon size, such as `headimage`. */
  name: string;
  uri?: string;
  /** Fallback if there is no `uri`: the name of an illustration, or any picture. */
  source?: ArtName | Exclude<ImageSourcePropType, string>;
  mode?: ImageStyle['resizeMode'];
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  touchable?: boolean;
  /** Draws a ring around the picture. */
  around?: boolean;
  accessibilityLabel?: string;
  children?: ReactNode;
}

export function ImageRemote({
  name,
  uri,
  source,
  mode,
  touchable = true,
  around,
  ...props
}: ImageRemoteProps) {
  const { style, onPress, accessibilityLabel, children } = props;
  const box = [sizes[name], style];
  const picture = uri ? { uri } : source;
  return (
    <Container
      accessibilityLabel={accessibilityLabel}
      onPress={touchable ? onPress : undefined}
      style={around && styles.ring}
    >
      {typeof picture === 'string' ? (
        <PictureView picture={{ art: picture }} style={box} />
      ) : (
        <Base source={picture} mode={mode} style={box as StyleProp<ImageStyle>} />
      )}
      {children}
    </Container>
  );
}

/** An `ImageRemote` with a close button in its corner. `children` are the button's content. */
export const ImageRemoteClose = ({
  close,
  children,
  ...picture
}: ImageRemoteProps & { close: () => void }) => (
  <ImageRemote {...picture}>
    <Positioned accessibilityLabel="关闭" style={styles.corner} onPress={close}>
      {children}
    </Positioned>
  </ImageRemote>
);

interface FormInputRowProps extends Omit<ItemInputProps, 'suffix' | 'style' | 'wrapStyle' | 'setRef'> {
  style?: ItemInputProps['wrapStyle'];
  /** Shown after the input, such as a button that sends a code. */
  next?: ReactNode;
  right?: boolean;
  inputStyle?: ItemInputProps['style'];
  getRef?: ItemInputProps['setRef'];
}

export const FormInputRow = ({ next, right, style, inputStyle, getRef, ...input }: FormInputRowProps) => (
  <ItemInput
    {...input}
    suffix={next}
    setRef={getRef}
    wrapStyle={style}
    style={[right && styles.right, inputStyle]}
  />
);

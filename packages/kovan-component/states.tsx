import { Art } from 'kovan-icon/Art';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { Failure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { type ReactNode, useState } from 'react';
import { MainButton, OutlineButton } from './ActionButton';
import { Box, type BoxProps, Button } from './Box';
import { useInk } from './ground';
import { doubleTap } from './motion';
import { raiseShield } from './overlay';
import { Spinner } from './Spinner';
import { Text } from './text';

export { Skeleton } from './Skeleton';

const styles = createStyle({
  blank: { flexGrow: 1, alignSelf: 'stretch', minHeight: 490, padding: 48, gap: 32 },
  words: { gap: 8, maxWidth: '100%' },
  bar: { minHeight: 88, paddingHorizontal: 32, paddingVertical: 8, gap: 16 },
});

type Placed = Pick<BoxProps, 'style'>;

/** A picture, words and a button in the middle of the room that is left. */
export const Blank = ({
  picture,
  action,
  children,
  style,
  ...props
}: Omit<BoxProps, 'color'> & { picture?: ReactNode; action?: ReactNode }) => (
  <Box center {...props} style={[styles.blank, style]}>
    {picture}
    <Box centerH style={styles.words}>
      {children}
    </Box>
    {action}
  </Box>
);

function Words({ text, hint }: { text: string; hint?: string }) {
  const ink = useInk();
  return (
    <>
      <Text center bold size={34} lineHeight={50} color={ink.text}>
        {text}
      </Text>
      {hint ? (
        <Text center size={28} lineHeight={42} color={ink.text2}>
          {hint}
        </Text>
      ) : null}
    </>
  );
}

interface EmptyProps extends Placed {
  /** What is missing. */
  text: string;
  hint?: string;
  /** The way to change it. */
  action?: { text: string; onPress: () => unknown };
}

export const Empty = ({ text, hint, action, style }: EmptyProps) => (
  <Blank
    style={style}
    picture={<Art name="empty" />}
    action={
      action && (
        <OutlineButton small height={72} onPress={action.onPress}>
          {action.text}
        </OutlineButton>
      )
    }
  >
    <Words text={text} hint={hint} />
  </Blank>
);

interface Retry extends Placed {
  onRetry: () => unknown;
}

/** Stands in the place of what couldn't load, until 重试 works. Where it never would, there is none. */
export function Failed({ failure, onRetry, style }: Retry & { failure?: unknown }) {
  const { message, isUnsupported } = Failure.from(failure);
  return (
    <Blank
      style={style}
      picture={<Art name="offline" />}
      action={
        !isUnsupported && (
          <MainButton
            width={320}
            height={88}
            onPress={() => {
              raiseShield();
              return onRetry();
            }}
          >
            重试
          </MainButton>
        )
      }
    >
      <Words text="加载失败" hint={message} />
    </Blank>
  );
}

/** For what has no shape yet. Where labels are known, they stand with a `Skeleton` for each figure. */
export function Loading({ text = '加载中...', style }: Placed & { text?: string }) {
  const ink = useInk();
  return (
    <Blank aria-busy style={style} picture={<Spinner size={56} color={ink.text2} />}>
      <Text center size={28} color={ink.text2}>
        {text}
      </Text>
    </Blank>
  );
}

/** In the place of an answer that isn't there: it is on its way, or has failed. */
export const Awaiting = ({
  failure,
  onRetry,
  text,
}: Pick<Retry, 'onRetry'> & { failure: unknown; text?: string }) =>
  failure ? <Failed failure={failure} onRetry={onRetry} /> : <Loading text={text} />;

/**
 * Over what is still there from before, when it couldn't load anew. Always there, with a `text` while that has failed:
 * most forget the failure when they try again, and a second tap would press what moves up into its place.
 */
export function FailureBar({ text, onRetry, style }: Retry & { text: string | undefined }) {
  const ink = useInk();
  const [isTrying, setTrying] = useState(false);
  const message = isTrying ? '正在加载...' : text || '加载失败';

  async function retry() {
    // A second try would throw the answer to the first one away.
    if (isTrying) return;
    raiseShield();
    setTrying(true);
    try {
      await Promise.all([onRetry(), delay(doubleTap)]);
    } finally {
      setTrying(false);
    }
  }

  if (text === undefined && !isTrying) return null;
  return (
    <Button
      row
      centerV
      color={ink.dangerSoft}
      aria-live="polite"
      aria-busy={isTrying}
      style={[styles.bar, style]}
      onPress={retry}
    >
      {isTrying ? (
        <Spinner size={40} color={ink.danger} />
      ) : (
        <Icons name="alert" size={40} color={ink.danger} />
      )}
      <Text size={28} color={ink.danger} style={styles.flex}>
        {message}
      </Text>
      {!isTrying && !message.endsWith('重试') && (
        <Text bold size={28} color={ink.danger}>
          重试
        </Text>
      )}
    </Button>
  );
}

import { Icons } from 'kovan-icon/Icons';
import { Illustration } from 'kovan-icon/Illustration';
import { createStyle } from 'kovan-style/style';
import { Failure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { type ReactNode, useState } from 'react';
import { MainButton, OutlineButton } from './ActionButton';
import { Box, type BoxProps, Button } from './Box';
import { doubleTapMs } from './motion';
import { blockTaps } from './overlay';
import { usePalette } from './palette';
import { Spinner } from './Spinner';
import { Text } from './text';

export { Skeleton } from './Skeleton';

const styles = createStyle({
  blank: { flexGrow: 1, alignSelf: 'stretch', minHeight: 490, padding: 48, gap: 32 },
  words: { gap: 8, maxWidth: '100%' },
  bar: { minHeight: 88, paddingHorizontal: 32, paddingVertical: 8, gap: 16 },
});

type StyleProps = Pick<BoxProps, 'style'>;

/** A picture, text and a button, centred in the remaining space. */
export const StateLayout = ({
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
  const palette = usePalette();
  return (
    <>
      <Text center bold size={34} lineHeight={50} color={palette.text}>
        {text}
      </Text>
      {hint ? (
        <Text center size={28} lineHeight={42} color={palette.text2}>
          {hint}
        </Text>
      ) : null}
    </>
  );
}

interface EmptyProps extends StyleProps {
  text: string;
  hint?: string;
  /** A button below the text, for example to add an entry or go back. */
  action?: { text: string; onPress: () => unknown };
}

export const Empty = ({ text, hint, action, style }: EmptyProps) => (
  <StateLayout
    style={style}
    picture={<Illustration name="empty" />}
    action={
      action && (
        <OutlineButton small height={72} onPress={action.onPress}>
          {action.text}
        </OutlineButton>
      )
    }
  >
    <Words text={text} hint={hint} />
  </StateLayout>
);

interface RetryProps extends StyleProps {
  onRetry: () => unknown;
}

/** Shown instead of content that failed to load. Has a 重试 button, unless retrying can't help. */
export function Failed({ failure, onRetry, style }: RetryProps & { failure?: unknown }) {
  const { message, isUnsupported } = Failure.from(failure);
  return (
    <StateLayout
      style={style}
      picture={<Illustration name="offline" />}
      action={
        !isUnsupported && (
          <MainButton
            width={320}
            height={88}
            onPress={() => {
              blockTaps();
              return onRetry();
            }}
          >
            重试
          </MainButton>
        )
      }
    >
      <Words text="加载失败" hint={message} />
    </StateLayout>
  );
}

/**
 * A loading indicator for content whose layout isn't known yet. If the labels are known, show them instead,
 * with a `Skeleton` in place of each value.
 */
export function Loading({ text = '加载中...', style }: StyleProps & { text?: string }) {
  const palette = usePalette();
  return (
    <StateLayout aria-busy style={style} picture={<Spinner size={56} color={palette.text2} />}>
      <Text center size={28} color={palette.text2}>
        {text}
      </Text>
    </StateLayout>
  );
}

/** Shown instead of data that is still loading or has failed to load. */
export const LoadingOrError = ({
  failure,
  onRetry,
  text,
}: Pick<RetryProps, 'onRetry'> & { failure: unknown; text?: string }) =>
  failure ? <Failed failure={failure} onRetry={onRetry} /> : <Loading text={text} />;

/**
 * An error bar above old content that couldn't be reloaded. Tapping it retries. Always mount it, and pass
 * `text` only while there is an error.
 *
 * Most callers clear the error when they retry, but the bar stays until the retry has finished: otherwise, a
 * second tap would hit whatever moves up into its place.
 */
export function FailureBar({ text, onRetry, style }: RetryProps & { text: string | undefined }) {
  const palette = usePalette();
  const [isTrying, setTrying] = useState(false);
  const message = isTrying ? '正在加载...' : text || '加载失败';

  async function retry() {
    // Ignore further taps: a second attempt would discard the response to the first.
    if (isTrying) return;
    blockTaps();
    setTrying(true);
    try {
      await Promise.all([onRetry(), delay(doubleTapMs)]);
    } finally {
      setTrying(false);
    }
  }

  if (text === undefined && !isTrying) return null;
  return (
    <Button
      row
      centerV
      color={palette.dangerSoft}
      aria-live="polite"
      aria-busy={isTrying}
      style={[styles.bar, style]}
      onPress={retry}
    >
      {isTrying ? (
        <Spinner size={40} color={palette.danger} />
      ) : (
        <Icons name="alert" size={40} color={palette.danger} />
      )}
      <Text size={28} color={palette.danger} style={styles.flex}>
        {message}
      </Text>
      {!isTrying && !message.endsWith('重试') && (
        <Text bold size={28} color={palette.danger}>
          重试
        </Text>
      )}
    </Button>
  );
}

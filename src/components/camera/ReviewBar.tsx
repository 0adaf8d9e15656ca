import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { DoubleCircle } from './DoubleCircle';

const styles = createStyle({
  bar: { minHeight: 232, paddingHorizontal: 24, paddingVertical: 24 },
  column: { minHeight: 184, gap: 12 },
  face: { height: 72, gap: 8 },
  progress: { gap: 20, paddingHorizontal: 24 },
});

interface ColumnProps {
  label: string;
  onPress: () => unknown;
  children: ReactNode;
}

const Column = ({ label, onPress, children }: ColumnProps) => (
  <Button flex center style={styles.column} onPress={onPress}>
    <Box row center style={styles.face}>
      {children}
    </Box>
    <Text size={30} color="white">
      {label}
    </Text>
  </Button>
);

const UploadProgress = ({ progress }: { progress: number }) => {
  const percent = Math.floor(100 * progress);
  return (
    <Box flex style={styles.progress}>
      <Text center size={32} bold color="white">
        正在上传 {percent}%
      </Text>
      <Box
        height={12}
        borderRadius={6}
        color="white30"
        overflow="hidden"
        role="progressbar"
        aria-label="上传进度"
        aria-valuenow={percent}
      >
        <Box height={12} color="brand" width={`${percent}%`} />
      </Box>
      <Text center size={28} color="text2Dark">
        上传完成前请不要离开
      </Text>
    </Box>
  );
};

interface ReviewBarProps {
  /** Length of the video, in seconds. */
  duration: number;
  /** From 0 to 1. Only set during the upload. */
  uploadProgress?: number;
  onPlay: () => unknown;
  onRetake: () => unknown;
  onSave: () => unknown;
}

/** Shows buttons to play, retake or save a recorded video, or the progress of its upload. */
export const ReviewBar = ({ duration, uploadProgress, onPlay, onRetake, onSave }: ReviewBarProps) => (
  <Box row center style={styles.bar}>
    {uploadProgress === undefined ? (
      <>
        <Column label="播放" onPress={onPlay}>
          <Icons name="play" size={64} color="white" />
          {duration > 0 && (
            <Text size={30} color="white">
              {duration}'
            </Text>
          )}
        </Column>
        <Button flex center accessibilityLabel="重录" style={styles.column} onPress={onRetake}>
          <DoubleCircle outerColor="white" outerSize={152} innerColor="underline" innerSize={124}>
            <Text size={32} bold color="black">
              重录
            </Text>
          </DoubleCircle>
        </Button>
        <Column label="保存" onPress={onSave}>
          <Icons name="checked" size={64} color="brand" />
        </Column>
      </>
    ) : (
      <UploadProgress progress={uploadProgress} />
    )}
  </Box>
);

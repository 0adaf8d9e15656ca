import { MainButton, OutlineButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { Round } from 'kovan-component/layout';
import { blockTaps } from 'kovan-component/overlay';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import type { CameraHandle } from 'kovan-platform/camera';
import { files } from 'kovan-platform/files';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { trackScreen } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FloatingBackButton } from '@/components/screen/FloatingBackButton';
import { FaceOutline } from './FaceOutline';
import { LiveCamera } from './LiveCamera';
import { Shutter } from './Shutter';

interface TakeProps {
  navigation: Navigator;
  /** Local URL of an existing picture, which is shown first. */
  picture?: string;
  /** Whether only a new picture can be saved, not the existing one. */
  needsNew?: boolean;
  tip?: string;
  /**
   * Receives the local URL of the picture on the screen. If it is a new picture, its file is deleted when the
   * screen closes.
   */
  onSave: (picture: string) => unknown;
}

const styles = createStyle({
  bar: { minHeight: 176, paddingHorizontal: 32, gap: 24 },
  // Makes the default tip wrap after "露出额头，".
  tip: { width: 520, alignSelf: 'center', paddingBottom: 24 },
});

const defaultTip = '拍照时，请摘除帽子、口罩、露出额头，请尽量找白色背景。';

const remove = (picture: string) => void ignoreFailure(files.remove(picture));

/** Takes a photo of a face with the front camera, and deletes its file when the screen closes. */
export function Take({ navigation, picture = '', needsNew, tip = defaultTip, onSave }: TakeProps) {
  const camera = useRef<CameraHandle>(null);
  const [isReady, setReady] = useState(false);
  const [shown, setShown] = useState(picture);
  useEffect(() => (shown && shown !== picture ? () => remove(shown) : undefined), [shown, picture]);

  const show = (next: string) => {
    // Block the second tap of a double tap. The shutter and the buttons for a taken picture replace each
    // other, so the second tap would hit a button that has only just appeared.
    blockTaps();
    setShown(next);
  };

  const take = () => {
    const isHere = trackScreen();
    const callback = async () => {
      const taken = await camera.current!.takePicture();
      if (!isHere()) return remove(taken);
      show(taken);
    };
    const { face } = rootStore;
    face.fetchWith('tapTake', { callback, message: '正在处理中...' }).catch(face.rejectWith);
  };

  return (
    <SafeView>
      <Box flex overflow="hidden">
        {shown ? (
          <Image
            source={{ uri: shown }}
            // Crops the picture like the camera's live view, so that the head stays in the outline.
            mode="cover"
            accessibilityLabel="人脸照片"
            style={StyleSheet.absoluteFill}
          />
        ) : (
          <LiveCamera
            ref={camera}
            navigation={navigation}
            facing="front"
            style={styles.flex}
            onReady={setReady}
          />
        )}
        {(shown || isReady) && <FaceOutline />}
        <FloatingBackButton navigation={navigation} />
      </Box>
      <Box row center style={styles.bar}>
        {shown ? (
          <>
            <OutlineButton flex onPress={() => show('')}>
              重拍
            </OutlineButton>
            {!(needsNew && shown === picture) && (
              <MainButton flex onPress={() => onSave(shown)}>
                保存
              </MainButton>
            )}
          </>
        ) : (
          <Shutter accessibilityLabel="拍照" disabled={!isReady} onPress={take}>
            <Round width={112} height={112} color="white" />
          </Shutter>
        )}
      </Box>
      <Text center size={28} lineHeight={42} color="text2Dark" style={styles.tip}>
        {tip}
      </Text>
    </SafeView>
  );
}

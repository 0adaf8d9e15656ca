import { MainButton, OutlineButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { Round } from 'kovan-component/layout';
import { raiseShield } from 'kovan-component/overlay';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import type { CameraHandle } from 'kovan-platform/camera';
import { files } from 'kovan-platform/files';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { stillHere } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { BackOver } from '@/components/screen/BackOver';
import { FaceOutline } from './FaceOutline';
import { LiveCamera } from './LiveCamera';
import { Shutter } from './Shutter';

interface TakeProps {
  navigation: Navigator;
  /** The local address of a picture that is there already: it shows first. */
  picture?: string;
  /** Only a new picture can be saved. */
  needsNew?: boolean;
  tip?: string;
  /** Gets the local address of the picture on show, which holds while the screen is open. */
  onSave: (picture: string) => unknown;
}

const styles = createStyle({
  bar: { minHeight: 176, paddingHorizontal: 32, gap: 24 },
  // So wide that the line ends where the sentence does.
  tip: { width: 520, alignSelf: 'center', paddingBottom: 24 },
});

const usualTip = '拍照时，请摘除帽子、口罩、露出额头，请尽量找白色背景。';

const remove = (picture: string) => void quietly(files.remove(picture));

/** Takes the photo of a face with the front camera. No copy stays on the phone. */
export function Take({ navigation, picture = '', needsNew, tip = usualTip, onSave }: TakeProps) {
  const camera = useRef<CameraHandle>(null);
  const [isReady, setReady] = useState(false);
  const [shown, setShown] = useState(picture);
  useEffect(() => (shown && shown !== picture ? () => remove(shown) : undefined), [shown, picture]);

  const show = (next: string) => {
    // The buttons for a picture and the one that takes it give their place to each other.
    raiseShield();
    setShown(next);
  };

  const take = () => {
    const isHere = stillHere();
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
            // As the camera has shown it, so that the head stands in the outline.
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
        <BackOver navigation={navigation} />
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

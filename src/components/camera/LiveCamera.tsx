import { useIsFocused } from '@react-navigation/native';
import { MainButton } from 'kovan-component/ActionButton';
import { Blank, Loading } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { Camera, type CameraProps } from 'kovan-platform/camera';
import { device } from 'kovan-platform/device';
import type { Navigator } from 'kovan-state/navigator';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

interface LiveCameraProps extends Omit<CameraProps, 'onReady' | 'onFailure'> {
  navigation: Navigator;
  /** Whether anything can be taken now. */
  onReady: (isReady: boolean) => void;
}

/**
 * The camera while its screen is on top, once camera and microphone are allowed. Whoever refuses them for good goes
 * back; what is allowed later, in the phone's settings, counts when the user returns.
 */
export function LiveCamera({ navigation, onReady, ...camera }: LiveCameraProps) {
  const isOnTop = useIsFocused();
  const [isAllowed, setAllowed] = useState<boolean>();
  const [failure, setFailure] = useState<string>();
  const [isReady, setReady] = useState(false);
  const tell = useRef(onReady);
  tell.current = onReady;

  const ask = useCallback(async () => {
    setFailure(undefined);
    setAllowed(await permissionHelper.video.setNavigation(navigation).enableBack().request());
  }, [navigation]);
  useEffect(() => {
    ask();
    return device.onForeground(async () => {
      if (await permissionHelper.video.check()) setAllowed(true);
    });
  }, [ask]);

  const isOn = isOnTop && isAllowed && failure === undefined;
  const { facing } = camera;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another side is another camera, which has to get ready
  useEffect(
    () => () => {
      setReady(false);
      tell.current(false);
    },
    [isOn, facing],
  );

  if (isAllowed === false || failure !== undefined)
    return (
      <Blank
        picture={<Icons name="camera" size={112} color="text2Dark" />}
        action={
          <MainButton width={320} height={88} onPress={ask}>
            重试
          </MainButton>
        }
      >
        <Text center bold size={34} lineHeight={50} color="white">
          相机未打开
        </Text>
        <Text center size={28} lineHeight={42} color="text2Dark">
          {failure ?? '请允许使用相机和麦克风'}
        </Text>
      </Blank>
    );
  if (!isOnTop) return null;
  return (
    <>
      {isAllowed && (
        <Camera
          key={facing}
          {...camera}
          onReady={() => {
            setReady(true);
            onReady(true);
          }}
          onFailure={({ message }) => setFailure(message)}
        />
      )}
      {!isReady && (
        <View style={StyleSheet.absoluteFill} pointerEvents="none">
          <Loading />
        </View>
      )}
    </>
  );
}

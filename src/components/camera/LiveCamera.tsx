import { useIsFocused } from '@react-navigation/native';
import { MainButton } from 'kovan-component/ActionButton';
import { Loading, StateLayout } from 'kovan-component/states';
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
  /** Called with true once the camera can take a picture or video, and with false when it no longer can. */
  onReady: (isReady: boolean) => void;
}

/**
 * The camera's live preview. The camera is on only while its screen is on top, and after the user has granted
 * access to it and, for videos, to the microphone. If the user denies access, the screen closes or the phone's
 * settings open. Permissions granted there take effect on return.
 */
export function LiveCamera({ navigation, onReady, ...camera }: LiveCameraProps) {
  const isOnTop = useIsFocused();
  const [isAllowed, setAllowed] = useState<boolean>();
  const [failure, setFailure] = useState<string>();
  const [isReady, setReady] = useState(false);
  const onReadyRef = useRef(onReady);
  onReadyRef.current = onReady;
  const isVideo = camera.mode === 'video';
  const permission = isVideo ? permissionHelper.video : permissionHelper.camera;

  const requestPermissions = useCallback(async () => {
    setFailure(undefined);
    setAllowed(await permission.setNavigation(navigation).enableBack().request());
  }, [permission, navigation]);
  useEffect(() => {
    requestPermissions();
    return device.onForeground(async () => {
      if (await permission.check()) setAllowed(true);
    });
  }, [permission, requestPermissions]);

  const isOn = isOnTop && isAllowed && failure === undefined;
  const { facing } = camera;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another side is another camera, which has to get ready
  useEffect(
    () => () => {
      setReady(false);
      onReadyRef.current(false);
    },
    [isOn, facing],
  );

  if (isAllowed === false || failure !== undefined)
    return (
      <StateLayout
        picture={<Icons name="camera" size={112} color="text2Dark" />}
        action={
          <MainButton width={320} height={88} onPress={requestPermissions}>
            重试
          </MainButton>
        }
      >
        <Text center bold size={34} lineHeight={50} color="white">
          相机未打开
        </Text>
        <Text center size={28} lineHeight={42} color="text2Dark">
          {failure ?? (isVideo ? '请允许使用相机和麦克风' : '请允许使用相机')}
        </Text>
      </StateLayout>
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

import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { saveToAlbum } from 'kovan-state/album';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Center, Row } from '../layout';
import { Popup } from '../Popup';
import { Pager } from '../tabs/Pager';
import { Text } from '../text';
import { hide, type ShownImage, viewer } from './showImage';
import { Zoomable } from './Zoomable';

const savedTexts = { done: '图片已保存在本地相册', failed: '保存图片失败' };

const styles = createStyle({
  gallery: { flex: 1, alignSelf: 'stretch' },
  save: { position: 'absolute', right: 32, marginTop: 112, paddingHorizontal: 32 },
  steps: { position: 'absolute', left: 0, right: 0, bottom: 48 },
});

function Picture({ image }: { image: ShownImage }) {
  const [state, setState] = useState<'loading' | 'shown' | 'broken'>('loading');
  return (
    <View style={styles.flex}>
      <Image
        source={typeof image === 'string' ? { uri: image } : image}
        resizeMode="contain"
        style={StyleSheet.absoluteFill}
        onLoad={() => setState('shown')}
        onError={() => setState('broken')}
      />
      {state !== 'shown' && (
        <Center flex>
          {state === 'loading' ? (
            <ActivityIndicator color="#fff" />
          ) : (
            <Text size={28} color="white50">
              图片加载失败
            </Text>
          )}
        </Center>
      )}
    </View>
  );
}

function Gallery({ images, first }: { images: ShownImage[]; first: number }) {
  const [index, setIndex] = useState(Math.min(first, images.length - 1));
  const [isLarge, setLarge] = useState(false);
  const shown = images[index];
  const { top } = useSafeAreaInsets();
  const step = (label: string, icon: GlyphName, to: number) => (
    <Center width={96} height={96} onPress={() => images[to] && setIndex(to)} accessibilityLabel={label}>
      <Icons name={icon} size={36} color={images[to] ? 'white' : 'white30'} />
    </Center>
  );
  return (
    <View style={styles.gallery}>
      <Pager index={index} onIndexChange={setIndex} locked={isLarge}>
        {images.map((image, imageIndex) => (
          <Zoomable key={imageIndex} onTap={hide} onZoom={setLarge}>
            {Math.abs(imageIndex - index) < 2 && <Picture image={image} />}
          </Zoomable>
        ))}
      </Pager>
      {typeof shown === 'string' && (
        <Center
          height={88}
          borderRadius={44}
          color="raisedDark"
          style={[styles.save, { top }]}
          onPress={() => saveToAlbum(() => shown, savedTexts)}
        >
          <Text size={28} color="white">
            保存到相册
          </Text>
        </Center>
      )}
      {images.length > 1 && (
        <Row center style={styles.steps} pointerEvents="box-none">
          <Row centerV color="black50" borderRadius={48}>
            {step('上一张', 'arrow_left', index - 1)}
            <Text size={28} color="white">
              {index + 1} / {images.length}
            </Text>
            {step('下一张', 'arrow_right', index + 1)}
          </Row>
        </Row>
      )}
    </View>
  );
}

/** Full-screen image viewer, opened by the functions in `showImage.ts`. */
export default observer(() => {
  const { visible, images, index, openCount } = viewer;
  return (
    <Popup visible={visible} label="图片" overlayOpacity={1} dialogAnimation="fade" onCancel={hide}>
      <Gallery key={openCount} images={images} first={index} />
    </Popup>
  );
});

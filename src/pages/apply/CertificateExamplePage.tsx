import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { saveViewToAlbum } from 'kovan-state/album';
import { createStyle } from 'kovan-style/style';
import { useRef } from 'react';
import { type ImageSourcePropType, View } from 'react-native';
import { CardPage } from '@/components/form/FormPage';

const idCardLines = ['需身份证原件拍摄', '保证边角完整，\n字体清晰，亮度均匀'];

interface DocumentExample {
  title: string;
  icon: GlyphName;
  picture: ImageSourcePropType;
  height?: number;
  lines: string[];
}

const examples: DocumentExample[] = [
  {
    title: '营业执照',
    icon: 'file',
    picture: require('@/assets/examples/licence.webp'),
    height: 364,
    lines: ['需文字清晰、边框完整', '露出国徽', '复印件需要加盖印章'],
  },
  {
    title: '法人身份证人像面(正面)',
    icon: 'account',
    picture: require('@/assets/examples/card-front.webp'),
    lines: idCardLines,
  },
  {
    title: '申请人身份证国徽面(反面)',
    icon: 'star',
    picture: require('@/assets/examples/card-back.webp'),
    lines: idCardLines,
  },
  {
    title: '法人手持身份证人像面(正面)',
    icon: 'face_man',
    picture: require('@/assets/examples/card-person.webp'),
    lines: ['需清晰展示人物五官\n及身份证信息', '不可自拍、\n不可只拍身份证'],
  },
];

const styles = createStyle({
  sheet: { backgroundColor: '#fff', marginHorizontal: 16, borderRadius: 16, padding: 32, gap: 40 },
  paper: { gap: 20 },
  title: { gap: 12 },
  body: { gap: 28, paddingLeft: 44 },
  lines: { gap: 16 },
});

/** Shows what the photos of a venue's documents must look like. */
export default function CertificateExamplePage() {
  const sheet = useRef<View>(null);
  const save = () => saveViewToAlbum(sheet.current, { done: '已保存到相册中' });
  return (
    <CardPage bottomBar={<BottomBar text="保存到本地" onPress={save} />}>
      {/* Focusable, because the keyboard can only scroll the page while an element inside it has the
          focus. */}
      <View ref={sheet} tabIndex={0} collapsable={false} style={styles.sheet}>
        {examples.map(({ title, icon, picture, height = 255, lines }) => (
          <Box key={title} style={styles.paper}>
            <Box row centerV style={styles.title}>
              <Icons name={icon} size={32} color="brandText" />
              <Text bold size={32} color="black" role="heading">
                {title}
              </Text>
            </Box>
            <Box row centerV style={styles.body}>
              <Image source={picture} width={255} height={height} accessibilityLabel={`${title}范例`} />
              <Box flex style={styles.lines}>
                {lines.map((line) => (
                  <Text key={line} size={28} lineHeight={42} color="text2">
                    {line}
                  </Text>
                ))}
              </Box>
            </Box>
          </Box>
        ))}
      </View>
    </CardPage>
  );
}

import { Image } from 'kovan-component/image';
import { showImage } from 'kovan-component/imageViewer/showImage';
import { Center, Column, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { useState } from 'react';
import { UploadImage } from '@/components/upload/UploadImage';
import { UploadImageField } from '@/components/upload/UploadImageField';
import { UploadImages } from '@/components/upload/UploadImages';

const court = (name: string) => `http://localhost:8090/common-bucket/court/${name}.jpg`;
const samples = ['1号场', '2号场', '3号场'].map(court);

export function Uploads() {
  const [paths, setPaths] = useState(['/2021/03/09/1615248000000.jpg', '/2021/03/09/1615248000001.jpg']);
  const [licence, setLicence] = useState('');
  const [address, setAddress] = useState('');
  return (
    <Column>
      <Row wrap>
        {[samples, samples.slice(0, 1), ['http://localhost:8090/nothing.jpg']].map((images, index) => (
          <Row
            key={index}
            color="bg"
            padding={20}
            style={styles.m8}
            onPress={() => (index ? showImage(...images) : showImage(images))}
          >
            <Text size={28}>{['看三张图', '看一张图', '打不开的图'][index]}</Text>
          </Row>
        ))}
      </Row>
      <SizedBox height={24} />
      <UploadImages data={paths} onChange={setPaths} />
      <Text size={24} color="label">
        {paths.length} 张
      </Text>
      <SizedBox height={24} />
      <UploadImages data={samples} revert deletable={false} size={100} />
      <UploadImageField
        label="营业执照"
        width={320}
        path={licence}
        displayImage={false}
        receiveImage={setAddress}
        onChange={setLicence}
      />
      <Text size={24}>{address || '未上传'}</Text>
      <UploadImage
        renderItem={(address) => (
          <Center width={320} height={200} color="bg" borderRadius={12} overflow="hidden">
            {address ? (
              <Image source={{ uri: address }} width={320} height={200} />
            ) : (
              <Text size={28} color="placeholder">
                营业执照
              </Text>
            )}
          </Center>
        )}
      />
    </Column>
  );
}

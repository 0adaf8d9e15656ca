import { BrandButton } from 'kovan-component/button';
import { TextInput } from 'kovan-component/input';
import { Card, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Keyboard } from 'react-native';
import { UploadImages } from '@/components/upload/UploadImages';
import type { FeedbackBase } from '@/stores/feedback/FeedbackBase';

const most = 4;

const styles = createStyle({
  text: { textAlignVertical: 'top' },
  card: { marginBottom: 16, paddingHorizontal: 32, paddingVertical: 24 },
});

/** A text and up to four pictures for the platform. */
export const Composer = observer(({ store }: { store: FeedbackBase & { submit(): unknown } }) => {
  const { data, setAttr, submit } = store;
  const send = () => {
    Keyboard.dismiss();
    submit();
  };
  return (
    <>
      <Card color="white" style={styles.card}>
        <Column height={240}>
          <TextInput
            multiline
            color="black"
            placeholder="感谢您提出的宝贵意见和建议！"
            defaultValue={data.content}
            onChange={setAttr('content')}
            submitBehavior="newline"
            style={styles.text}
          />
        </Column>
      </Card>
      <Card color="white" style={styles.card}>
        <Row spread style={styles.mb24}>
          <Text size={28}>上传图片</Text>
          <Text size={28} color="placeholder">
            {data.files.length}/{most}
          </Text>
        </Row>
        <UploadImages data={data.files} uploadable={data.files.length < most} onChange={setAttr('files')} />
      </Card>
      <BrandButton style={styles.mtb24} onPress={send}>
        提交
      </BrandButton>
    </>
  );
});

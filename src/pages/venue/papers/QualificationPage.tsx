import { BottomBar } from 'kovan-component/BottomBar';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { PictureSection } from '@/components/upload/PictureSection';
import { UploadImageField } from '@/components/upload/UploadImageField';
import { viewPictures } from '@/components/upload/viewPictures';

const documents = [
  { title: '营业执照', field: 'business_license' },
  { title: '法人身份证人像面', field: 'principal_identity_card_pic_contrary' },
  { title: '法人身份证国徽面', field: 'principal_identity_card_pic_positive' },
  { title: '法人手持身份证人像面', field: 'principal_identity_card_person_pic' },
];

/**
 * The documents from the venue's application to join the platform, read-only. Only customer service can
 * replace them.
 */
export default observer(function QualificationPage() {
  const paths = documents.map(({ field }): string => rootStore.stadiumDetail.info[field] || '');
  const [licence, ...identity] = documents.map(({ title }, index) => (
    <PictureSection key={title} title={title}>
      <UploadImageField
        readOnly
        label={title}
        path={paths[index]}
        resizeMode="contain"
        showImage={() => viewPictures(paths, index, true)}
      />
    </PictureSection>
  ));
  return (
    <CardPage
      bottomBar={
        <BottomBar text="联系客服申请修改" onPress={() => CompositeDialogs.tapContactCustomerService()} />
      }
    >
      <Group>{licence}</Group>
      <Text bold size={32} color="white" role="heading" style={[styles.plr48, styles.pt16]}>
        法人信息
      </Text>
      <Group>{identity}</Group>
    </CardPage>
  );
});

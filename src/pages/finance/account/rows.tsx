import { Box } from 'kovan-component/Box';
import { Choices } from 'kovan-component/Choice';
import { Avatar } from 'kovan-component/image';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { PictureSection } from '@/components/upload/PictureSection';
import { UploadImageField } from '@/components/upload/UploadImageField';
import { documentConfig, uploadPicture } from '@/components/upload/uploadPicture';
import { ValueRow } from '../rows';
import type { Binding } from './Binding';
import { hasDocuments } from './forms';

type Props = { binding: Binding };

export const QualificationRow = observer(() => {
  const { applyController: apply, stadium } = rootStore;
  const isRejected = apply.isForVenue(stadium.info.id) && apply.errorModel.hasQualificationWithoutIgnore;
  const state = hasDocuments() ? '已上传' : '上传营业资质保障资金安全';
  return (
    <EntryRow
      label="上传营业资质"
      value={
        <Text right size={28} color={isRejected ? 'danger' : 'text2'}>
          {isRejected ? '上传的营业信息有误/未完整' : state}
        </Text>
      }
      entry={{ to: 'QualificationCheckPage', params: { readonly: hasDocuments() } }}
    />
  );
});

const byHand = { label: '随时手动结算', value: 0 };
const weekly = { label: '每周三自动结算', value: 1 };

export const MethodRow = ({ label, binding }: Props & { label: string }) => (
  <ValueRow label={label} value={(binding.data.auto_settle ? weekly : byHand).label} />
);

export const MethodChoice = observer(({ binding }: Props) => (
  <Box style={[styles.plr32, styles.ptb24]}>
    <Text size={32} color="black" style={styles.mb12}>
      选择结算方式
    </Text>
    <Choices
      accessibilityLabel="选择结算方式"
      options={[byHand, weekly]}
      value={binding.data.auto_settle}
      onChange={binding.setAttr('auto_settle')}
    />
  </Box>
));

export const Licence = observer(({ binding }: Props) => {
  const { isLocked, data } = binding;
  const upload = { config: documentConfig, onChange: binding.setAttr('business_license') };
  // Lets the manager replace a wrong picture: a tap on the picture only opens it, and it can't be removed.
  const replace = !isLocked && data.business_license !== '' && (
    <TextButton onPress={() => ignoreFailure(uploadPicture(upload))}>重新上传</TextButton>
  );
  return (
    <Group>
      <PictureSection title="营业执照" action={replace}>
        <UploadImageField
          {...upload}
          label="营业执照"
          path={data.business_license}
          resizeMode="center"
          deletable={false}
          readOnly={isLocked}
        />
      </PictureSection>
    </Group>
  );
});

export const WechatProfile = ({ binding: { data } }: Props) => (
  <Group title="微信头像与昵称">
    <Box center style={[styles.ptb24, styles.plr32]}>
      <Avatar size={120} source={{ uri: rootStore.file.commonUrl(data.avatar) }} />
      <Text center size={32} color="black" style={styles.mt16}>
        {data.nickname}
      </Text>
    </Box>
  </Group>
);

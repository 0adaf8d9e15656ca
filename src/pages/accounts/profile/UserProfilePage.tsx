import { DangerButton } from 'kovan-component/ActionButton';
import { PickerRow } from 'kovan-component/PickerRow';
import { Icons } from 'kovan-icon/Icons';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { mobileFilter, phoneText } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { askLogout } from '@/components/askLogout';
import { CardPage, Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { AvatarRow, BirthdayRow, NicknameRow, SexRow } from './personRows';
import { RelationRow } from './RelationRow';

/** The signed-in user's profile, with the sign-out button. Each change is saved at once. */
export default observer(({ navigation }: ScreenProps) => {
  const { nav, user, stadiumManager: manager } = rootStore;
  // Asks before leaving only while an avatar is uploading: nothing else can be lost.
  useLeaveQuestion(navigation, () => false);
  return (
    <CardPage>
      <Group>
        <AvatarRow />
        <NicknameRow record={user.info} />
        <BirthdayRow record={user.info} onChange={user.updateBirthday} />
        <SexRow record={user.info} onChange={user.updateSex} />
        <PickerRow
          divide
          label="账号"
          value={mobileFilter(user.info.mobile)}
          placeholder=""
          onPress={() => nav.navigate('Account')}
        />
        <EntryRow
          label="我的二维码"
          next={<Icons name="qrcode" size={40} color="text2" />}
          entry={{ to: 'QRCode' }}
        />
        <EntryRow
          label="脸部识别"
          value={user.hasFace ? '' : '未识别'}
          entry={{ to: user.hasFace ? 'FaceTake' : 'FaceTip' }}
        />
      </Group>
      <Group title="紧急联系人">
        <PickerRow
          divide
          label="姓名"
          value={manager.info.emergency_name}
          placeholder={manager.emergency_name_text}
          onPress={() => nav.navigate('UrgentName')}
        />
        <PickerRow
          divide
          label="联系电话"
          value={phoneText(manager.info.emergency_mobile)}
          placeholder={manager.emergency_mobile_text}
          onPress={() => nav.navigate('UrgentMobile')}
        />
        <RelationRow />
      </Group>
      <DangerButton style={styles.mlr16} onPress={askLogout}>
        退出登录
      </DangerButton>
    </CardPage>
  );
});

import { DangerButton } from 'kovan-component/ActionButton';
import { ItemPure } from 'kovan-component/item';
import { confirm, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { getSize, styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { phoneText } from 'kovan-util/phone';
import { CardPage, Group } from '@/components/form/FormPage';
import { CodeCard } from '@/components/people/CodeCard';
import { Qrcode } from '@/components/people/qrcodeViews';
import { useLeave } from '@/components/screen/useLeave';
import { reloadTraining } from '@/stores/training/changes';
import { traineeService } from '@/stores/training/traineeService';
import { birthdayText } from './birthdayText';

const texts = { done: '已保存到相册', failed: '保存失败，请稍后再试' };

async function remove(id: number) {
  if (!(await confirm({ title: '您确定要删除该学员？', danger: true })) || !id) return false;
  const { venue: stadium_id } = currentScope();
  await sendChange('training.removeStudent', {
    send: () => traineeService.postDeleteStudent({ id, stadium_id }),
    reload: () => reloadTraining('students'),
  });
  return true;
}

/** A student's details, with the QR code that opens the venue's door. */
export default function StudentPage(screen: ScreenProps<'StudentEdit'>) {
  const student = getParam(screen, 'data')!;
  const leave = useLeave(screen.navigation);
  const { id, name, mobile, sex, birthday, contact, contactMobile, code } = student;
  const rows = (...lines: [label: string, value: string][]) =>
    lines.map(([label, value]) => <ItemPure key={label} full divide label={label} value={value} />);
  return (
    <CardPage>
      <Group>
        {rows(
          ['姓名', name],
          ['手机号', phoneText(mobile)],
          ['性别', sex === 1 ? '男' : '女'],
          ['出生年月日', birthdayText(birthday)],
        )}
      </Group>
      {code ? (
        <CodeCard label="学员二维码" texts={texts} fileName={`student-${id}`}>
          <Qrcode
            value={code}
            size={getSize(462)}
            remark="扫码入场 (24H无人值守AI馆专用)"
            name={name}
            sex={sex}
            mobile={phoneText(mobile)}
          />
        </CodeCard>
      ) : (
        <Group>{rows(['学员二维码', '暂无二维码'])}</Group>
      )}
      <Group title="紧急联系人">{rows(['姓名', contact], ['手机号', phoneText(contactMobile)])}</Group>
      <DangerButton style={styles.mlr16} onPress={async () => (await ignoreFailure(remove(id))) && leave()}>
        删除该学员
      </DangerButton>
    </CardPage>
  );
}

import { Avatar } from 'kovan-component/image';
import { CustomItem } from 'kovan-component/item';
import { PickerRow } from 'kovan-component/PickerRow';
import { sexPicker, yearMonthPicker } from 'kovan-state/picker/pickers';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { isZero } from 'kovan-util/date';
import { markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import type { UserRecord } from '@/stores/accounts/types';

const styles = createStyle({ avatarRow: { height: 144 } });

/** Row with the avatar. A new image is saved at once. */
export const AvatarRow = observer(({ onSaved }: { onSaved?: (path: string) => void }) => {
  const { file, user } = rootStore;
  const change = async () => {
    const path = await file.upload('更换头像');
    await user.updateAvatar(path);
    onSaved?.(path);
  };
  return (
    <CustomItem
      divide
      label="头像"
      value={<Avatar size={96} source={{ uri: user.avatar }} />}
      style={styles.avatarRow}
      onPress={() => markHandled(change())}
    />
  );
});

interface RowProps<Value> {
  record: UserRecord;
  onChange: (value: Value) => unknown;
}

/** Row with the nickname. The page that it opens saves the name itself, and then calls `onChange`. */
export const NicknameRow = observer(
  ({ record, onChange }: Partial<RowProps<string>> & { record: UserRecord }) => (
    <PickerRow
      divide
      label="昵称"
      value={record.username}
      placeholder="请输入昵称"
      onPress={() => rootStore.nav.navigate('Nickname', { callback: onChange })}
    />
  ),
);

export const SexRow = observer(({ record, onChange }: RowProps<number>) => (
  <PickerRow
    divide
    label="性别"
    value={Number(record.sex) ? rootStore.user.sexText(record) : ''}
    onPress={() => markHandled(sexPicker.pickerWith(record.sex).then(onChange))}
  />
));

/** Asks only for the year and month. The servers need a full date, so the day is always the 2nd. */
const pickBirthday = async (date?: string) => [...(await yearMonthPicker.pickerWith(date)), '02'].join('-');

export const BirthdayRow = observer(({ record, onChange }: RowProps<string>) => (
  <PickerRow
    divide
    label="出生年月"
    value={isZero(record.birth_day) ? '' : rootStore.user.birthdayText(record)}
    onPress={() => markHandled(pickBirthday(record.birth_day).then(onChange))}
  />
));

import type { ScreenProps } from 'kovan-state/navigator';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import type { UserRecord } from '@/stores/accounts/types';
import { AvatarRow, BirthdayRow, NicknameRow, SexRow } from '../profile/personRows';
import { saveProfile } from './saveProfile';

/**
 * Edits a copy of the user's record and saves it as a whole. Fields that are saved immediately, such as the
 * avatar, therefore have to be updated in the copy as well.
 */
export default observer(({ navigation }: ScreenProps) => {
  const { nav, user } = rootStore;
  const [store] = useState(() => new RecordForm(user.toJson<UserRecord>(user.info)));
  const { data, setAttr } = store;
  useLeaveQuestion(
    navigation,
    () => Number(data.sex ?? 0) !== Number(user.info.sex ?? 0) || data.birth_day !== user.info.birth_day,
  );
  const send = async () => {
    await saveProfile(store);
    nav.navigate('HomeTab');
  };
  return (
    <FormPage form={useForm(store, { send })} button="提交">
      <Group>
        <AvatarRow onSaved={setAttr('avatar')} />
      </Group>
      <Group>
        <NicknameRow record={data} onChange={setAttr('username')} />
        <SexRow record={data} onChange={setAttr('sex')} />
        <BirthdayRow record={data} onChange={setAttr('birth_day')} />
      </Group>
    </FormPage>
  );
});

/*
 * Changes the texts of the current club, or closes the club. The texts are copied from the store
 * into `start`, edited in `ClubForm` and handed back to `save`; both actions ask first.
 */
import { DangerButton } from 'kovan-component/ActionButton';
import { confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import type { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { type ClubTexts, clubTextsOf } from '@/stores/club/clubInfoManagerController';
import { ClubForm } from './ClubForm';

export default observer(function ClubEditPage({ navigation }: ScreenProps) {
  const { clubInfoManagerControllerInstance: manager, info } = rootStore.club;
  // The initializer runs on the first render only, so a later change of `info` doesn't overwrite
  // what is being typed.
  const [start] = useState(() => clubTextsOf(info));

  async function save(form: RecordForm<ClubTexts>) {
    // Returning false keeps the form open with its input.
    if (!(await confirm({ title: '确定修改俱乐部资料？' }))) return false;
    await manager.postEditClub(form);
    return true;
  }

  async function close() {
    if (await confirm({ title: '注销后不可恢复，确定注销该俱乐部？', danger: true }))
      await manager.onCloseClub();
  }

  // A club whose `is_default` is 1 or '1' gets no button to close it.
  return (
    <ClubForm navigation={navigation} start={start} send={save}>
      {Number(info.is_default) !== 1 && (
        <DangerButton busy={manager.loading('onCloseClub')} style={styles.mlr16} onPress={close}>
          注销俱乐部
        </DangerButton>
      )}
    </ClubForm>
  );
});

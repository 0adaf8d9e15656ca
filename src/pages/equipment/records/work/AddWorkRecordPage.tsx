import { ItemInput } from 'kovan-component/itemInput';
import { PickerRow } from 'kovan-component/PickerRow';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { createStyle } from 'kovan-style/style';
import { timeIn } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { PictureSection } from '@/components/upload/PictureSection';
import { UploadImages } from '@/components/upload/UploadImages';
import { WorkRecordForm, workRecordRules } from './WorkRecordForm';
import { workRecordApi } from './workRecords';

const styles = createStyle({
  log: { height: 280, paddingVertical: 24, textAlignVertical: 'top' },
});

const secondText = (time?: string) => timeIn('YYYY.MM.DD HH:mm:ss', time);

/** What a member of staff did on this visit. */
export default observer(function AddWorkRecordPage(screen: ScreenProps<'ManageRecordAdd'>) {
  const [record] = useState(() => new WorkRecordForm());
  const leave = useLeaveQuestion(screen.navigation, () => record.isChanged);
  const pass = useAnswer(workRecordApi.getLastPass, [], { quiet: true });
  const came = secondText(pass.data?.created_time);
  const role = Number(getParam(screen, 'roleId') || rootStore.stadium.info.role_id);
  const { data, setAttr, pickEnd } = record;
  const form = useForm(record, {
    rules: workRecordRules,
    leads: { end_time: pickEnd },
    send: async () => (await record.save(came, role)) && leave(),
  });
  // A record that was saved earlier would lack the time of the gate.
  const busy = form.busy || (pass.loading && !form.missing);
  return (
    <FormPage form={{ ...form, busy }} button="保存记录">
      <Group>
        {pass.failure ? (
          <PickerRow divide label="入馆时间" placeholder="获取失败，点击重试" onPress={pass.reload} />
        ) : (
          <PickerRow
            divide
            label="入馆时间"
            value={came && `${came}\n（来自智能门）`}
            placeholder={pass.loading ? '查询中...' : '查无入馆记录'}
            showNext={false}
          />
        )}
        <PickerRow
          label="离馆时间"
          placeholder="请选择时间"
          value={secondText(data.end_time)}
          onPress={pickEnd}
        />
      </Group>
      <Group>
        <ItemInput
          multiline
          submitBehavior="newline"
          returnKeyType="default"
          accessibilityLabel="工作日志"
          placeholder="请填写工作日志"
          defaultValue={data.description}
          onChange={setAttr('description')}
          style={styles.log}
        />
        <PictureSection title="上传图片、视频">
          <UploadImages size={190} data={data.pictures} onChange={setAttr('pictures')} />
        </PictureSection>
      </Group>
    </FormPage>
  );
});

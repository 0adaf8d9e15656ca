import { ItemInput } from 'kovan-component/itemInput';
import { PickerRow } from 'kovan-component/PickerRow';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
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

const timeText = (time?: string) => formatTime('YYYY.MM.DD HH:mm:ss', time);

/** Form in which staff record what they did on a visit to the unstaffed venue. */
export default observer(function AddWorkRecordPage(screen: ScreenProps<'ManageRecordAdd'>) {
  const [record] = useState(() => new WorkRecordForm());
  const leave = useLeaveQuestion(screen.navigation, () => record.isChanged);
  const gateRecord = useRequest(workRecordApi.getLatestGateRecord, [], { quiet: true });
  const arrivalTime = timeText(gateRecord.data?.created_time);
  const role = Number(getParam(screen, 'roleId') || rootStore.stadium.info.role_id);
  const { data, setAttr, pickEndTime } = record;
  const form = useForm(record, {
    rules: workRecordRules,
    pickers: { end_time: pickEndTime },
    send: async () => (await record.save(arrivalTime, role)) && leave(),
  });
  // Block saving until the time of entry has loaded from the door's records. Otherwise the work record would
  // lack it.
  const busy = form.busy || (gateRecord.loading && !form.missing);
  return (
    <FormPage form={{ ...form, busy }} button="保存记录">
      <Group>
        {gateRecord.failure ? (
          <PickerRow divide label="入馆时间" placeholder="获取失败，点击重试" onPress={gateRecord.reload} />
        ) : (
          <PickerRow
            divide
            label="入馆时间"
            value={arrivalTime && `${arrivalTime}\n（来自智能门）`}
            placeholder={gateRecord.loading ? '查询中...' : '查无入馆记录'}
            showNext={false}
          />
        )}
        <PickerRow
          label="离馆时间"
          placeholder="请选择时间"
          value={timeText(data.end_time)}
          onPress={pickEndTime}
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

import { ItemInput } from 'kovan-component/itemInput';
import { Column } from 'kovan-component/layout';
import { PickerField } from 'kovan-component/PickerRow';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { FormBase } from 'kovan-state/FormBase';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ConsentRow } from '@/components/agreement/ConsentRow';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { viewPictures } from '@/components/upload/viewPictures';
import { asFunction } from '@/components/web/WebScreen';
import { PROJECT_BUILD_READY } from '@/stores/upgrade/upgradeItems';
import { withProject } from '../withProject';
import { AgreedAt } from './AgreedAt';
import {
  blankPreparation,
  type Preparation,
  parsePreparation,
  preparationRules,
  serializePreparation,
} from './preparation';

type PersonFields = [field: keyof Preparation, label: string, placeholder: string][];

const builder: PersonFields = [
  ['builder', '姓名', '请输入配合人员姓名'],
  ['builderMobile', '手机号', '请填写配合人员手机号'],
  ['builderPost', '部门及职务', '请填写配合人员的部门及职务'],
];
const receiver: PersonFields = [
  ['receiver', '收件人', '请输入收件人姓名'],
  ['receiverMobile', '手机号', '请填写手机号'],
  ['receiverAddress', '收货地址', '请填写收件人的收货地址'],
];
const order = [...builder, ...receiver].map(([field]) => field);

const mobile = { format: mobileFilter, keyboardType: 'number-pad' } as const;

const needs = [
  '2、带宽不低于100M（必须是联通或电信）。',
  '3、智能硬件运营专用，不允许有其他设备接入（包括有线和WiFi）',
];

/**
 * Form in which the manager confirms the preparations for the installation. Read-only once it has been
 * submitted.
 */
export default withProject(
  observer((screen: ScreenProps<'StadiumInfoSettingAIBuildBeforeReady'>) => {
    const { stadiumAIProject: project } = rootStore;
    const [store] = useState(() => new FormBase(blankPreparation()));
    const { sentAt, ...sent } = parsePreparation(project.getItem(PROJECT_BUILD_READY).user_content);
    const data = sentAt ? sent : store.data;
    const leave = useLeaveQuestion(
      screen.navigation,
      () => !sentAt && Object.values(store.data).some(Boolean),
    );
    const floorPlan = project.checkResult.customer_content;

    const form = useForm(store, {
      rules: sentAt ? [] : preparationRules,
      async send() {
        if (sentAt) return leave();
        await project.confirmStep(PROJECT_BUILD_READY, { user_content: serializePreparation(data) });
        leave();
        asFunction(getParam(screen, 'callback'))?.();
      },
    });

    const renderPerson = (rows: PersonFields, note: string) => (
      <>
        {rows.map(([field, label, placeholder]) =>
          sentAt ? (
            <PickerField key={field} label={label} value={String(data[field])} placeholder="" />
          ) : (
            <ItemInput
              key={field}
              {...form.field(field, order[order.indexOf(field) + 1])}
              label={label}
              placeholder={placeholder}
              {...(field.endsWith('Mobile') && mobile)}
            />
          ),
        )}
        <PickerField label="备注" value={note} />
      </>
    );

    return (
      <FormPage form={form} button="确认">
        <Group title="一、应安装好专用独立宽带">
          <Column style={[styles.plr32, styles.ptb16]}>
            <Text size={28} lineHeight={42} color="black">
              宽带要求：
            </Text>
            <TextButton
              center={false}
              centerV
              color="danger"
              disabled={!floorPlan}
              onPress={() => viewPictures([floorPlan ?? ''], 0, true)}
            >
              1、应安装在《施工平面图》中指定位置。
            </TextButton>
            {needs.map((text) => (
              <Text key={text} size={28} lineHeight={42} color="black">
                {text}
              </Text>
            ))}
          </Column>
          {sentAt ? (
            <AgreedAt time={sentAt} />
          ) : (
            <ConsentRow
              text="确认已安装好"
              checked={data.hasNetwork}
              onPress={() => store.setAttr('hasNetwork')(!data.hasNetwork)}
            />
          )}
        </Group>
        <Group title="二、指定施工专项配合人员">
          {renderPerson(builder, '配合人员在施工期间参与现场协助')}
        </Group>
        <Group title="三、施工物料入馆接收人信息">
          {renderPerson(receiver, '施工物料会在施工前入馆,请妥善保管')}
        </Group>
      </FormPage>
    );
  }),
);

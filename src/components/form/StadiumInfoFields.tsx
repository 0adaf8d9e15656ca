import { Choices } from 'kovan-component/Choice';
import { ItemBase, ItemInput } from 'kovan-component/itemInput';
import { PickerField } from 'kovan-component/PickerRow';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameVenue } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { regionsIfLoaded } from 'kovan-util/regionLazy';
import { observer } from 'mobx-react-lite';
import type { StadiumInfo } from '@/stores/apply/StadiumInfoModel';
import { pickArea } from './areaPicker';
import { withDigitGroups } from './mobileInputProps';
import { doneKeyProps, useForm } from './useForm';

const sexOptions = [
  { label: '先生', value: 1 },
  { label: '女士', value: 2 },
];

const model = () => rootStore.applyController.stadiumInfoModel;

const store = {
  get data() {
    return model().data;
  },
  setAttr:
    <Name extends keyof StadiumInfo>(name: Name) =>
    (value: StadiumInfo[Name]) => {
      model().setAttr(name)(value);
      const { agreeModel, errorModel } = rootStore.applyController;
      if (name === 'stadium_name') agreeModel.clearVideoSignUrl();
      // Clear the error about the invitation code: only the next request can tell whether the new code is
      // valid.
      if (name === 'enter_code') errorModel.setAttr('enter_code')('');
    },
};

const foundingDateOf = ({ stadium_create_date: date }: StadiumInfo) => (isZero(date) ? '' : date);

async function chooseArea() {
  const area = await ignoreFailure(ifSameVenue(pickArea(store.data)));
  if (!area) return;
  for (const name of Object.keys(area) as (keyof typeof area)[]) store.setAttr(name)(area[name]);
}

async function pickDate() {
  const defaultValue = foundingDateOf(store.data) || now().subtract(5, 'year').format('YYYY-MM-DD');
  const day = await ignoreFailure(ifSameVenue(rootStore.picker.date({ defaultValue, enableString: true })));
  if (day) store.setAttr('stadium_create_date')(day);
}

/**
 * Returns the form for a venue's basic details, such as its name and address. The data is stored in
 * `applyController`.
 */
export const useStadiumInfoForm = (
  send: () => unknown,
  more?: Pick<Parameters<typeof useForm<StadiumInfo>>[1], 'rules' | 'showsAllErrors'>,
) =>
  useForm(store, {
    rules: model().rules,
    ...more,
    send,
    pickers: {
      province_id: chooseArea,
      city_id: chooseArea,
      county_id: chooseArea,
      stadium_create_date: pickDate,
    },
  });

interface StadiumInfoFieldsProps {
  form: ReturnType<typeof useStadiumInfoForm>;
  readOnly?: boolean;
}

/**
 * The rows of the form that `useStadiumInfoForm` returns: the venue's name and address, and its contact
 * person. Place them in a `Group`.
 */
export const StadiumInfoFields = observer(({ form: { field }, readOnly }: StadiumInfoFieldsProps) => {
  const { data } = store;
  const editable = !readOnly;
  return (
    <>
      {/* With `readOnly`, use `PickerField`, which wraps long text: an input shows a single line, and
          can't be scrolled while it is locked. */}
      {readOnly ? (
        <PickerField label="场馆名称" placeholder="未填写" value={data.stadium_name} />
      ) : (
        <ItemInput
          label="场馆名称"
          placeholder="请输入完整场馆名称"
          {...field('stadium_name', 'stadium_phone')}
        />
      )}
      <ItemInput
        label="订场电话"
        placeholder="请输入区号+固号，或手机号"
        keyboardType="numeric"
        editable={editable}
        {...field('stadium_phone')}
        {...doneKeyProps}
      />
      <PickerField
        label="所在地区"
        placeholder="请选择场馆所在地区"
        value={regionsIfLoaded()?.areaText(data)}
        onPress={readOnly ? undefined : chooseArea}
      />
      {readOnly ? (
        <PickerField label="场馆地址" placeholder="未填写" value={data.stadium_addr} />
      ) : (
        <ItemInput
          label="场馆地址"
          placeholder="请输入场馆详细地址"
          {...field('stadium_addr')}
          {...doneKeyProps}
        />
      )}
      <PickerField
        label="建馆时间"
        placeholder="请选择建馆时间"
        value={foundingDateOf(data)}
        onPress={readOnly ? undefined : pickDate}
      />
      <ItemInput
        label="联系人"
        placeholder="请输入联系人姓名"
        underline={false}
        editable={editable}
        {...field('guard', 'phone')}
      />
      <ItemBase label=" ">
        <Choices
          accessibilityLabel="联系人性别"
          disabled={readOnly}
          options={sexOptions}
          value={Number(data.sex)}
          onChange={store.setAttr('sex')}
          style={[styles.flex, styles.mb16]}
        />
      </ItemBase>
      <ItemInput
        label="联系人手机"
        placeholder="请输入手机号"
        keyboardType="numeric"
        editable={editable}
        {...withDigitGroups(field('phone'))}
        {...doneKeyProps}
      />
    </>
  );
});

import { ItemInput } from 'kovan-component/itemInput';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { setFocusTimeout } from 'kovan-util/tools';
import { observer } from 'mobx-react-lite';
import { FormPage, Group } from '@/components/form/FormPage';
import { grouped } from '@/components/form/mobileLine';
import { StadiumInfoFields, useStadiumInfoForm } from '@/components/form/StadiumInfoFields';
import { typedOnly } from '@/components/form/useForm';
import { Mark } from '@/components/upload/Mark';
import { PaperFields } from '@/components/upload/PaperFields';
import { STADIUM_INFO_PAGE } from '@/stores/apply/pages';
import type { StepProps } from './Wizard';

interface StadiumInfoStepProps extends StepProps {
  /** The venue is only being created: its papers come later, but for one. */
  isNew?: boolean;
}

/** What the venue is called, where it is and who answers for it. */
export const StadiumInfoStep = observer(({ isShown, isNew, goOn }: StadiumInfoStepProps) => {
  const { errorModel, needValidDataByStep: isRefused, isChecked } = rootStore.applyController;
  const { enter_code, stadium } = errorModel.data;
  const form = useStadiumInfoForm(
    () =>
      goOn().catch((cause) => {
        // Once the page can be used again.
        if (errorModel.data.enter_code) setFocusTimeout(form.input('enter_code').focus, 100);
        throw cause;
      }),
    isChecked(STADIUM_INFO_PAGE) ? { isRefused } : { rules: [] },
  );
  return (
    <FormPage form={form} button="下一步">
      <Mark text={stadium} style={styles.plr48} />
      <Group>
        <StadiumInfoFields form={form} />
        <ItemInput
          label="邀请码"
          placeholder="输入邀请码，享优惠（非必填）"
          {...form.field('enter_code', 'enter_mobile')}
          error={enter_code}
        />
        <ItemInput
          label="推荐手机号"
          placeholder="请输入手机号（非必填）"
          keyboardType="numeric"
          {...grouped(form.field('enter_mobile'))}
          // No rule would refuse a digit too many.
          format={mobileFilter}
          {...typedOnly}
        />
      </Group>
      {isNew ? (
        <PaperFields isNew isShown={isShown} />
      ) : (
        <Text size={28} lineHeight={40} color="brand" style={styles.plr48}>
          请核实信息无误，<Text bold>以免影响激活审核</Text>
        </Text>
      )}
    </FormPage>
  );
});

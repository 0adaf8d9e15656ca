import { ItemInput } from 'kovan-component/itemInput';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { setFocusTimeout } from 'kovan-util/tools';
import { observer } from 'mobx-react-lite';
import { FormPage, Group } from '@/components/form/FormPage';
import { withDigitGroups } from '@/components/form/mobileInputProps';
import { StadiumInfoFields, useStadiumInfoForm } from '@/components/form/StadiumInfoFields';
import { doneKeyProps } from '@/components/form/useForm';
import { PaperFields } from '@/components/upload/PaperFields';
import { RejectionNote } from '@/components/upload/RejectionNote';
import { STADIUM_INFO_PAGE } from '@/stores/apply/pages';
import type { StepProps } from './Wizard';

interface StadiumInfoStepProps extends StepProps {
  /**
   * Whether the venue is still being created. If so, the page also asks for one of its documents; the others
   * follow later.
   */
  isNew?: boolean;
}

/** Wizard step: the venue's name, address and contact person. */
export const StadiumInfoStep = observer(({ isShown, isNew, onNext }: StadiumInfoStepProps) => {
  const { errorModel, needValidDataByStep: showsAllErrors, isChecked } = rootStore.applyController;
  const { enter_code, stadium } = errorModel.data;
  const form = useStadiumInfoForm(
    () =>
      onNext().catch((cause) => {
        // If the invitation code was rejected, focus its field once the page is usable again.
        if (errorModel.data.enter_code) setFocusTimeout(form.input('enter_code').focus, 100);
        throw cause;
      }),
    isChecked(STADIUM_INFO_PAGE) ? { showsAllErrors } : { rules: [] },
  );
  return (
    <FormPage form={form} button="下一步">
      <RejectionNote text={stadium} style={styles.plr48} />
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
          {...withDigitGroups(form.field('enter_mobile'))}
          // No rule checks this field, so surplus digits are cut off while typing.
          format={mobileFilter}
          {...doneKeyProps}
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

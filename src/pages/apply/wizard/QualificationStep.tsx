import { BottomBar } from 'kovan-component/BottomBar';
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { PaperFields } from '@/components/upload/PaperFields';
import type { StepProps } from './Wizard';

/** Wizard step: the venue's documents. With an invitation code, they can be added later. */
export const QualificationStep = observer(({ isShown, back, onNext }: StepProps) => {
  const { stadiumInfoModel, qualificationModel, needValidDataByStep, isSaving } = rootStore.applyController;
  const isChecked = needValidDataByStep && !stadiumInfoModel.data.enter_code;
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="下一步"
          busy={isSaving}
          other={{ text: '上一步', onPress: back }}
          missing={isChecked && qualificationModel.fault}
          onMissing={() => qualificationModel.validData()}
          onPress={() => ignoreFailure(onNext())}
        />
      }
    >
      <PaperFields isShown={isShown} />
    </CardPage>
  );
});

import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { BaseAgree, type BaseAgreeProps } from '@/components/agreement/BaseAgree';
import { useConsent } from '@/components/agreement/useConsent';
import { useLeave } from '@/components/screen/useLeave';
import { isTouched } from '@/stores/upgrade/upgradeItems';
import { AgreedAt } from './AgreedAt';

interface ItemAgreementProps extends ScreenProps, Pick<BaseAgreeProps, 'url' | 'tipText'> {
  item: number;
  title: string;
}

/** A step of the upgrade in which the manager reads a page to the end and agrees to it. */
export const ItemAgreement = observer(({ item: id, title, ...page }: ItemAgreementProps) => {
  const { agree, ...consent } = useConsent({ unreadText: `您还未阅读完“${title}”` });
  const leave = useLeave(page.navigation);
  const { confirmStep, getItem, isConfirming } = rootStore.stadiumAIProject;
  const item = getItem(id);
  const isAgreed = isTouched(item);

  function confirm() {
    if (isAgreed) return leave();
    if (!agree) return toastInfo(`您还未勾选已阅读并确认\n“${title}”`);
    ignoreFailure(confirmStep(id).then(leave));
  }

  return (
    <BaseAgree
      {...page}
      {...consent}
      title={title}
      agree={agree}
      agreeVisible={!isAgreed}
      innerReadAt
      readAt={isAgreed && <AgreedAt time={item.user_confirm_time} actionText="阅读上述内容并同意确认" />}
    >
      <BottomBar
        text="确认"
        missing={!isAgreed && !agree && '请先勾选已阅读'}
        busy={isConfirming(id)}
        onMissing={confirm}
        onPress={confirm}
      />
    </BaseAgree>
  );
});

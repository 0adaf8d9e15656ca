import { useIsFocused } from '@react-navigation/native';
import { Button } from 'kovan-component/Box';
import { SafeView, type SafeViewHandle } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { toastInfo } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { type ActionLog, log } from 'kovan-util/actionLog';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { FormPage, Group } from '@/components/form/FormPage';
import { StadiumInfoFields, useStadiumInfoForm } from '@/components/form/StadiumInfoFields';
import { useForm } from '@/components/form/useForm';
import { useLeave } from '@/components/screen/useLeave';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { Description } from './Description';
import { DescriptionRows } from './DescriptionRows';
import { descriptionRules } from './descriptionRules';

const lockedText = '修改基本信息请联系客服';
const showLockedToast = () => toastInfo(lockedText);
const contact = { submit: () => CompositeDialogs.tapContactCustomerService(), busy: false };

interface InfoFormProps {
  navigation: Navigator;
  description: Description;
  actionLog?: ActionLog;
}

const InfoForm = observer(({ navigation, description, actionLog }: InfoFormProps) => {
  const page = useRef<SafeViewHandle>(null);
  // Leave without asking, because the draft is kept.
  const leave = useLeave(navigation);
  useEffect(() => description.autosaveDraft(), [description]);
  const scrollToEnd = () => page.current?.scrollToEndWithDelay(50);
  const descriptionForm = useForm(description, {
    rules: descriptionRules,
    pickers: {
      tags: scrollToEnd,
      stadium_type: scrollToEnd,
      rent_date_start: description.pickLeaseStart,
      rent_date_end: description.pickLeaseEnd,
    },
    async send() {
      await description.save();
      actionLog?.(['修改场馆信息', '提交修改-需审核']);
      leave();
    },
  });
  const basicsForm = useStadiumInfoForm(descriptionForm.submit);
  const combinedForm = {
    missing: basicsForm.missing ?? descriptionForm.missing,
    busy: description.isSaving,
    submit() {
      log({ path: ['管理功能', '经营管理', '进入场馆管理', '设置场馆信息'], postData: description.data });
      basicsForm.submit();
    },
  };
  const { isLocked } = description;

  return (
    <FormPage
      ref={page}
      form={isLocked ? contact : combinedForm}
      button={isLocked ? '联系客服申请修改' : '提交设置'}
    >
      <Group title="基本信息">
        <StadiumInfoFields form={basicsForm} readOnly={isLocked} />
      </Group>
      <Group title="场馆描述">
        <DescriptionRows
          description={description}
          form={descriptionForm}
          onOwnershipChange={scrollToEnd}
          readOnly={isLocked}
        />
      </Group>
      {isLocked && (
        <Button accessibilityLabel={lockedText} style={StyleSheet.absoluteFill} onPress={showLockedToast} />
      )}
    </FormPage>
  );
});

const openDescription = async () => ({ data: await Description.open() });

export default observer(function StadiumInfoPage(screen: ScreenProps<'StadiumManageStadiumInfoPage'>) {
  const actionLog = getParam(screen, 'actionLog');
  const { data, failure, reload } = useRequest(openDescription, [], { quiet: true });
  useEffect(() => void actionLog?.(['修改场馆信息']), [actionLog]);

  const isFocused = useIsFocused();
  const isOutdated = Boolean(data?.isOutdated);
  // Reloads the form once its data is outdated. The draft restores the manager's edits.
  useEffect(() => {
    if (isFocused && isOutdated) reload();
  }, [isFocused, isOutdated, reload]);

  if (data && !isOutdated)
    return <InfoForm navigation={screen.navigation} description={data} actionLog={actionLog} />;
  return (
    <SafeView>
      <LoadingOrError failure={failure} onRetry={reload} />
    </SafeView>
  );
});

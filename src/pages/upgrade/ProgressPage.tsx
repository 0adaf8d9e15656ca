import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar, LoadingOrError, StateLayout } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Illustration } from 'kovan-icon/Illustration';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect } from 'react';
import { BuildCheck } from './BuildCheck';
import { CooperationConfirm } from './CooperationConfirm';
import { SceneCheck } from './SceneCheck';

const stages: ComponentType<{ isFresh: boolean }>[] = [CooperationConfirm, SceneCheck, BuildCheck];

function reloadVenue() {
  const { stadium } = rootStore;
  ignoreFailure(stadium.fetchStadiumPureInfo(stadium.info.id, stadium.info));
}

/** Shows the progress of the upgrade to an AI venue, and what the manager has to do next. */
export default observer(() => {
  const { stadiumAIProject: project, nav } = rootStore;
  const load = async () => ({ data: await project.load() });
  const { isAnswered, failure, reload } = useRequest(load, [], { quiet: true });
  const { step } = project;

  // Reload the venue when this screen closes, because a step confirmed here may have changed it.
  useEffect(() => reloadVenue, []);

  if (step === undefined)
    return (
      <SafeView>
        <LoadingOrError failure={failure} onRetry={reload} />
      </SafeView>
    );
  const Stage = stages[step];
  if (Stage)
    return (
      <>
        <FailureBar text={failure?.message} onRetry={reload} />
        <Stage isFresh={isAnswered} />
      </>
    );
  return project.isCompleteUpgrade ? (
    <StatusScreen
      title="场馆已升级为AI馆"
      hint="智能硬件已通过验收，24小时无人值守营业"
      button="进入AI馆首页"
      onPress={() => nav.navigate('HomeTab', {}, 'HomeAI')}
    />
  ) : (
    <StatusScreen
      title="还没有申请智能硬件"
      hint="签署《智能场馆投资协议》后，即可申请升级为AI馆"
      button="去签署协议"
      onPress={() => nav.navigate('StadiumInfoSettingAI')}
    />
  );
});

interface StatusScreenProps {
  title: string;
  hint: string;
  button: string;
  onPress: () => unknown;
}

/** Shown before the first stage of the upgrade and after the last one. */
const StatusScreen = ({ title, hint, button, onPress }: StatusScreenProps) => (
  <SafeView bottomBar={<BottomBar text={button} onPress={onPress} />}>
    <StateLayout picture={<Illustration name="robot" width={280} />}>
      <Text center bold size={36} lineHeight={52} color="white">
        {title}
      </Text>
      <Text center size={28} lineHeight={42} color="text2Dark">
        {hint}
      </Text>
    </StateLayout>
  </SafeView>
);

import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting, Blank, FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Art } from 'kovan-icon/Art';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect } from 'react';
import { BuildCheck } from './BuildCheck';
import { CooperationConfirm } from './CooperationConfirm';
import { SceneCheck } from './SceneCheck';

const stages: ComponentType<{ isFresh: boolean }>[] = [CooperationConfirm, SceneCheck, BuildCheck];

function reloadVenue() {
  const { stadium } = rootStore;
  quietly(stadium.fetchStadiumPureInfo(stadium.info.id, stadium.info));
}

/** How far the upgrade to an AI venue has come, and what its manager does next. */
export default observer(() => {
  const { stadiumAIProject: project, nav } = rootStore;
  const load = async () => ({ data: await project.load() });
  const { isAnswered, failure, reload } = useAnswer(load, [], { quiet: true });
  const { step } = project;

  // What was confirmed here may have changed the venue.
  useEffect(() => reloadVenue, []);

  if (step === undefined)
    return (
      <SafeView>
        <Awaiting failure={failure} onRetry={reload} />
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
    <Words
      title="场馆已升级为AI馆"
      hint="智能硬件已通过验收，24小时无人值守营业"
      button="进入AI馆首页"
      onPress={() => nav.navigate('HomeTab', {}, 'HomeAI')}
    />
  ) : (
    <Words
      title="还没有申请智能硬件"
      hint="签署《智能场馆投资协议》后，即可申请升级为AI馆"
      button="去签署协议"
      onPress={() => nav.navigate('StadiumInfoSettingAI')}
    />
  );
});

interface WordsProps {
  title: string;
  hint: string;
  button: string;
  onPress: () => unknown;
}

/** Before the first stage and after the last one. */
const Words = ({ title, hint, button, onPress }: WordsProps) => (
  <SafeView bottomBar={<BottomBar text={button} onPress={onPress} />}>
    <Blank picture={<Art name="robot" width={280} />}>
      <Text center bold size={36} lineHeight={52} color="white">
        {title}
      </Text>
      <Text center size={28} lineHeight={42} color="text2Dark">
        {hint}
      </Text>
    </Blank>
  </SafeView>
);

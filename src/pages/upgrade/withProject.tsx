import { SafeView } from 'kovan-component/SafeView';
import { Awaiting } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';

/** A link may open a screen before the project has loaded: what was sent already must not look open. */
export const withProject = <Props extends object>(Screen: ComponentType<Props>) =>
  observer((props: Props) => {
    const { stadiumAIProject: project } = rootStore;
    const load = async () => ({ data: project.step === undefined && (await project.load()) });
    const { failure, reload } = useAnswer(load, [], { quiet: true });
    if (project.step !== undefined) return <Screen {...props} />;
    return (
      <SafeView>
        <Awaiting failure={failure} onRetry={reload} />
      </SafeView>
    );
  });

import { SafeView } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';

/**
 * Wraps a screen so that it doesn't show until the venue's upgrade project has loaded. Otherwise, a screen
 * opened through a link would show submitted steps as still open.
 */
export const withProject = <Props extends object>(Screen: ComponentType<Props>) =>
  observer((props: Props) => {
    const { stadiumAIProject: project } = rootStore;
    const load = async () => ({ data: project.step === undefined && (await project.load()) });
    const { failure, reload } = useRequest(load, [], { quiet: true });
    if (project.step !== undefined) return <Screen {...props} />;
    return (
      <SafeView>
        <LoadingOrError failure={failure} onRetry={reload} />
      </SafeView>
    );
  });

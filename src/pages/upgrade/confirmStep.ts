import { rootStore } from 'kovan-state/rootStore';

const runOf = (id: number) => `upgrade.confirm${id}`;

export const isConfirming = (id: number) => rootStore.stadiumAIProject.loading(runOf(id));

/** Confirms a step, once for each tap; a failure is told, and a new tap tries again. */
export function confirmStep(id: number) {
  const { stadiumAIProject: project } = rootStore;
  return project.baseFetch(runOf(id), () => project.confirmItem(id).catch(project.rejectWith));
}

import { rootStore } from 'kovan-state/rootStore';
import type { Submitted } from '@/stores/upgrade/projectService';

const runOf = (id: number) => `upgrade.confirm${id}`;

export const isConfirming = (id: number) => rootStore.stadiumAIProject.loading(runOf(id));

/** Confirms a step, once for each tap; a failure is told, and a new tap tries again. */
export function confirmStep(id: number, submitted?: Submitted) {
  const { stadiumAIProject: project } = rootStore;
  return project.baseFetch(runOf(id), () => project.confirmItem(id, submitted).catch(project.rejectWith));
}

import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { upgradeAgreementService } from '@/stores/upgrade/agreementService';

const leastPayment = 6000;

/** What the members pay in at first counts with 70 %. Given in fen, answered in yuan. */
export const membersPayment = (first: unknown) => Math.max(leastPayment, ((Number(first) || 0) * 7) / 1000);

/**
 * Enters the venue into the upgrade and has the servers write its agreement from what is known of it today. Answers
 * the id of that text.
 */
export async function writeInvestment() {
  const { applyJoin, applyProgress, stadiumAIProject, stadiumDetail } = rootStore;
  const { addProject, getClosures, getSchedule, postInvestment } = upgradeAgreementService;
  const stadium_id = Number(currentScope().venue);
  // A second project would stand beside the first.
  const { step = -1 } = (await stadiumAIProject.load()) ?? {};
  if (step < 0) await inScope(quietly(addProject(stadium_id)));
  const [closures, schedule] = await inScope(
    Promise.all([
      getClosures(stadium_id),
      getSchedule(stadium_id),
      applyJoin.fetchInfo(),
      quietly(applyProgress.fetchList()),
    ]),
  );
  const { data: form } = applyJoin;
  const { data: id } = await inScope(
    postInvestment({
      stadium_id,
      stadium_name: form.stadium_name,
      stadium_address: applyJoin.areaText(form, '') + form.stadium_addr,
      party_a: form.business_units,
      legal_phone: form.legal_phone,
      legal_representative: form.legal_representative,
      members_payment: membersPayment(stadiumDetail.info.members_payment_first),
      festivals: JSON.stringify((closures.data ?? []).map(({ days, festival }) => [days, festival])),
      schedules: JSON.stringify(schedule.data ?? {}),
      signdate: now().format('YYYY-MM-DD'),
    }),
  );
  await stadiumAIProject.fetchItems();
  return { data: id ?? 0 };
}

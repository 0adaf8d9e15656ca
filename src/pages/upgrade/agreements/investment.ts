import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { Failure, quietly } from 'kovan-util/failure';
import { upgradeAgreementService } from '@/stores/upgrade/agreementService';

const leastPayment = 6000;

/** What the members pay in at first counts with 70 %. Given in fen, answered in yuan. */
const membersPayment = (first: unknown) => Math.max(leastPayment, ((Number(first) || 0) * 7) / 1000);

/** Who signs: without them there is nothing to agree to. */
const parties = [
  ['business_units', '甲方（经营单位）'],
  ['legal_representative', '法定代表人'],
] as const;

/**
 * Enters the venue into the upgrade and has the servers write its agreement from what is known of it today. Answers
 * the id of that text; a failure without a code names what the platform has to fill in first.
 */
export async function writeInvestment() {
  const { applyJoin, applyProgress, stadiumAIProject, stadiumDetail } = rootStore;
  const { addProject, getClosures, getSchedule, postInvestment } = upgradeAgreementService;
  const stadium_id = Number(currentScope().venue);
  const [closures, schedule] = await inScope(
    Promise.all([
      getClosures(stadium_id),
      getSchedule(stadium_id),
      applyJoin.fetchInfo(),
      quietly(applyProgress.fetchList()),
    ]),
  );
  const { data: form } = applyJoin;
  const missing = parties.flatMap(([field, name]) => (form[field] ? [] : name));
  if (missing.length) throw new Failure(`缺少${missing.join('、')}`);

  // A second project would stand beside the first.
  const { step = -1 } = (await stadiumAIProject.load()) ?? {};
  if (step < 0) await inScope(quietly(addProject(stadium_id)));
  const festivals = (closures.data ?? []).flatMap(({ days = 0, festival = '' }) =>
    days || festival ? [[days, festival]] : [],
  );
  const { data: id } = await inScope(
    postInvestment({
      stadium_id,
      stadium_name: form.stadium_name,
      stadium_address: applyJoin.areaText(form, '') + form.stadium_addr,
      party_a: form.business_units,
      legal_phone: form.legal_phone,
      legal_representative: form.legal_representative,
      members_payment: membersPayment(stadiumDetail.info.members_payment_first),
      festivals: JSON.stringify(festivals),
      schedules: JSON.stringify(schedule.data ?? {}),
      signdate: now().format('YYYY-MM-DD'),
    }),
  );
  await stadiumAIProject.fetchItems();
  return { data: id ?? 0 };
}

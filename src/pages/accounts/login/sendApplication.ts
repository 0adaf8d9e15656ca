import { notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { callService } from '@/pages/accounts/callService';
import type { InviteForm } from './InviteForm';
import { showSubmitted } from './showSubmitted';

/** The response's `type` if the manager should call customer service. */
const callServiceType = 2;

async function showResult(title?: string) {
  const { nav } = rootStore;
  await notice({ title, alertText: '去登录' });
  nav.goBack();
}

export async function requestInviteCode(form: InviteForm) {
  const { customer_mobile, message } = await form.submit();
  if (customer_mobile) showSubmitted(customer_mobile);
  else showResult(message);
}

export async function requestServiceCall() {
  const { applyContactService: form, nav } = rootStore;
  const { type, mobile, message } = (await form.submit()) ?? {};
  if (Number(type) === callServiceType) callService(mobile, nav.goBack);
  else showResult(message).then(form.reset);
}

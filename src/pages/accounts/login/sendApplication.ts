import { notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { callService } from '@/pages/accounts/callService';
import type { InviteForm } from './InviteForm';
import { showSubmitted } from './showSubmitted';

/** The platform's answer: customer service goes on with the application. */
const byPhone = 2;

async function showAnswer(title?: string) {
  const { nav } = rootStore;
  await notice({ title, alertText: '去登录' });
  nav.goBack();
}

export async function askForCode(form: InviteForm) {
  const { customer_mobile, message } = await form.submit();
  if (customer_mobile) showSubmitted(customer_mobile);
  else showAnswer(message);
}

export async function askForCall() {
  const { applyContactService: form, nav } = rootStore;
  const { type, mobile, message } = (await form.submit()) ?? {};
  if (Number(type) === byPhone) callService(mobile, nav.goBack);
  else showAnswer(message).then(form.reset);
}

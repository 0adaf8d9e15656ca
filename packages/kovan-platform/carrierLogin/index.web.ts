import { listen, simulation } from '../simulation/record';
import { runOrSimulate } from '../simulation/runOrSimulate';
import { simulate } from '../simulation/simulate';
import type { CarrierLogin, CarrierPayload } from './types';

export type * from './types';

const READY = { status: 200 };
const TIMEOUT = { errorCode: -20205, msg: 'timeout' };
const CLOSED = { errorCode: -20301, msg: 'cancelled' };

async function openPage(page: Record<string, unknown>) {
  const question = {
    title: '本机号码一键登录',
    lines: [page.firstPrivacyTitle, page.secondPrivacyTitle].map(String),
  };
  try {
    const result = await simulate<CarrierPayload>('carrierLogin.requestToken', [page], question, {
      succeed: () => ({ status: 200, cid: 'carrier-token' }),
      cancel: () => CLOSED,
      fail: () => TIMEOUT,
    });
    simulation.emit('onRequestTokenSuccess', result);
  } catch (result) {
    simulation.emit('onRequestTokenFail', result);
  }
}

export const carrierLogin: CarrierLogin = {
  check() {},
  initialize: (id) => runOrSimulate('carrierLogin.initialize', [id], () => READY),
  preGetToken: () => runOrSimulate('carrierLogin.preGetToken', [], () => READY),
  async requestToken(page) {
    void openPage(page);
  },
  dismissAuthPage: () => runOrSimulate('carrierLogin.dismissAuthPage', [], () => {}),
  listen,
};

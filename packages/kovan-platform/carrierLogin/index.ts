import { native } from '../native';
import type { CarrierLogin, CarrierPayload } from './types';

export type * from './types';

const NAME = 'YunpianModule';
const sdk = () => native.get(NAME, '手机号一键登录');

const ask = (start: (answer: (success: boolean, result: CarrierPayload) => void) => void) =>
  new Promise<CarrierPayload>((resolve, reject) => {
    start((success, result) => (success ? resolve(result) : reject(result)));
  });

export const carrierLogin: CarrierLogin = {
  check: () => void sdk(),
  initialize: (id) => ask((answer) => sdk().initialize(id, answer)),
  preGetToken: () => ask((answer) => sdk().preGetToken(answer)),
  async requestToken(page) {
    await sdk().requestToken(JSON.stringify(page));
  },
  async dismissAuthPage() {
    await sdk().dismissAuthPage();
  },
  listen: (event, handle) => native.listen(NAME, event, handle),
};

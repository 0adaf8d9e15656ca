import { urlConstants } from 'kovan-util/urls';

const page = (name: string) => `${urlConstants.AGREEMENT_PATH}1.6/${name}.html`;

/** The agreements that everyone accepts when signing in. */
export const loginAgreements = {
  service: { title: 'Kovan平台服务协议', url: page('stadium_service') },
  privacy: { title: '隐私政策', url: page('stadium_privacy_policy') },
};

import { post } from 'kovan-util/service';

/** A manager's emergency contact is saved field by field. */
export const emergencyService = {
  postName: post('stadium-manager/update-emergency-name', (name: string) => ({ emergency_name: name })),
  postMobile: post('stadium-manager/update-emergency-mobile', (mobile: string) => ({
    emergency_mobile: mobile,
  })),
  postRelation: post('stadium-manager/update-emergency-relation', (code: number) => ({
    emergency_relation: code,
  })),
};

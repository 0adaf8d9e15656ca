import { post } from 'kovan-util/service';

interface EmergencyContact {
  emergency_name?: string;
  emergency_mobile?: string;
  emergency_relation?: number;
}

/** Saves a manager's emergency contact, as a whole or field by field. */
export const emergencyService = {
  postEmergency: post('stadium-manager/update-emergency', (contact: EmergencyContact) => ({
    name: contact.emergency_name ?? '',
    mobile: contact.emergency_mobile ?? '',
    relation_type: contact.emergency_relation ?? 0,
  })),
  postName: post('stadium-manager/update-emergency-name', (name: string) => ({ emergency_name: name })),
  postMobile: post('stadium-manager/update-emergency-mobile', (mobile: string) => ({
    emergency_mobile: mobile,
  })),
  postRelation: post('stadium-manager/update-emergency-relation', (code: number) => ({
    emergency_relation: code,
  })),
};

import { ContactService } from '../apply/contactService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyRecord: ContactRecord;
  }
}

/** The form for a call where it is only checked. */
export class ContactRecord extends ContactService {
  override async submit() {
    return this.validateAll() ? undefined : this.reject('验证失败');
  }
}

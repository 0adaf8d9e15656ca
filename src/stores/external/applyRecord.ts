import { ContactService } from '../apply/contactService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyRecord: ContactRecord;
  }
}

/** The contact form, but `submit` only validates it and sends nothing. */
export class ContactRecord extends ContactService {
  override async submit() {
    return this.validateAll() ? undefined : this.reject('验证失败');
  }
}

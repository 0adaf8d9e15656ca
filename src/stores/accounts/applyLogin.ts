import { Failure } from 'kovan-util/failure';
import { filter } from 'kovan-util/phone';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { AuthBase } from './AuthBase';
import { applicationService } from './applicationService';
import { postLoginAction } from './userActions';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyLogin: ApplyLoginStore;
  }
}

const blankForm = { mobile: '', code: '', agree: true };

type ApplyForm = typeof blankForm & { invite_code?: string };

const rules: Rule<ApplyForm>[] = [
  { field: 'mobile', test: 'required', message: '请输入“手机号”' },
  { field: 'mobile', test: 'mobile', message: '请确认输入的“手机”无误' },
  { field: 'code', test: 'required', message: '请输入“邀请码”' },
  { field: 'agree', test: Boolean, message: '您还未同意“《Kovan平台服务协议》和《隐私政策》”' },
];

/** Signs in to the platform's demo venue with an invitation code, instead of the manager's own account. */
export class ApplyLoginStore extends AuthBase<ApplyForm> {
  constructor() {
    super(blankForm);
  }

  /**
   * Requests the invitation code. Throws if the manager's application for one is still under review. If they
   * haven't applied yet, opens the page for applying and throws.
   */
  async requestCode() {
    const { nav } = this.rootStore;
    const state = Number((await applicationService.getInviteState()).data);
    if (state === 0) {
      nav.replacePure('LoginWithDemoFetchInviteCode');
      throw new Failure('未申请');
    }
    if (state === 1) throw new Failure('审核中，请耐心等待');
    if (state === 2) this.toast('“邀请码”已发送');
  }

  validate(form: ApplyForm): boolean {
    const [mobile, code] = [form.mobile, form.code].map((text) => text.replace(/\s/g, ''));
    const failed = firstFailure({ ...form, mobile, code }, rules);
    if (failed) this.toast(failed.message);
    return !failed;
  }

  format(form: ApplyForm) {
    form.mobile = filter(form.mobile);
    form.code = form.code.replace(/\s/g, '');
    form.invite_code = form.code;
  }

  submit() {
    const form = { ...this.data };
    return this.fetchWith('applyLogin.submit', {
      prefix: () => this.validate(form) || this.reject(),
      callback: () => {
        this.format(form);
        return this.login(form).catch(this.rejectWith);
      },
    });
  }

  async login({ mobile, invite_code }: ApplyForm) {
    const { auth, user, stadium, nav } = this.rootStore;
    const { data } = await applicationService.postLoginByInviteCode({ mobile, invite_code });
    await auth.setToken(data.token);
    try {
      await this.#loadAccount();
    } catch (cause) {
      // Signs out, so that the app doesn't mix the data of two accounts.
      await user.logout();
      throw cause;
    }
    this.token = data.token;
    user.invite_status = 2;
    if (user.stadium) user.stadium = { ...user.stadium, use_invite: 1 };
    stadium.updateAttr({ use_invite: 1 });
    this.reset();
    postLoginAction();
    nav.reset('HomeTab');
    return true;
  }

  /**
   * Loads the account that the new token belongs to. Clears the data of the previous account first, so that
   * no request is sent for its venue.
   */
  async #loadAccount() {
    const { user, stadium, stadiumManager, permission } = this.rootStore;
    stadium.resetUser();
    permission.resetUser();
    await user.fetchInfo(false);
    await stadiumManager.fetchStadiumManagerInfo(false);
    const [venue] = await stadium.fetchList(false);
    if (venue) await stadium.fetchStadiumInfo(venue.store_id, venue);
    await permission.whenLoaded();
  }
}

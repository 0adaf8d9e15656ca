import { FormBase } from 'kovan-state/FormBase';
import { ifSameUser } from 'kovan-state/scope';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { observable } from 'mobx';
import { applyRecordApi, type JoinSignForm } from './applyRecordApi';

declare module 'kovan-state/rootStore' {
  interface Stores {
    joinApply: JoinApplyStore;
  }
}

const firstStep = 3;

const blank: JoinSignForm = {
  stadium_name: '',
  stadium_addr: '',
  price_desc: '',
  business_license: '',
  business_license_full_url: '',
  video_url: '',
  face_video: '',
  stadium_manager_id: 0,
  step: firstStep,
  agree: false,
  is_first: true,
};

const rules: Rule<JoinSignForm>[] = [
  { field: 'stadium_name', test: 'required', message: '请输入您的场馆名称' },
  { field: 'stadium_addr', test: 'required', message: '请输入您的场馆地址' },
  { field: 'price_desc', test: 'required', message: '请输入您的场馆片场价格' },
  { field: 'business_license', test: 'required', message: '请拍照上传营业执照' },
];

/**
 * The short application form of a venue. The manager has to accept the agreement before signing it on video.
 */
export class JoinApplyStore extends FormBase<JoinSignForm, Partial<JoinSignForm>> {
  /** Whether the dialog with the agreement is open. */
  @observable accessor videoSignAgreeVisible = false;

  constructor() {
    super(blank);
  }

  toggleAgree() {
    this.data.agree = !this.data.agree;
  }
  toggleVideoSignAgree() {
    this.videoSignAgreeVisible = !this.videoSignAgreeVisible;
  }
  openVideoSignAgree() {
    this.videoSignAgreeVisible = true;
  }
  hideVideoSignAgree() {
    this.videoSignAgreeVisible = false;
  }

  isSelect(step: number): boolean {
    return this.data.step === step;
  }
  addStep() {
    this.data.step++;
  }
  /** URL of the licence's picture. */
  get business_license(): string {
    return this.rootStore.file.commonUrl(this.data.business_license);
  }

  /** Whether the servers have an application form that this user has signed. */
  get check_processing(): boolean {
    return Boolean(this.info.stadium_name);
  }
  get is_first(): boolean {
    return Boolean(this.info.is_first);
  }
  setBack() {
    this.setInfo({ ...this.info, is_first: false });
  }

  async submitStep1() {
    const fault = firstFailure(this.data, rules)?.message;
    if (fault) return this.rejectWith(fault);
    if (await this.rootStore.alert.tapConfirmJoinApplyNextStep()) this.addStep();
  }

  submit(): Promise<unknown> {
    const form = { ...this.data };
    const applyId = Number(this.rootStore.stadiumManager.latest_apply.id) || 0;
    return this.sendChange('submit', {
      message: '正在处理中',
      send: async () => (await applyRecordApi.postStadumManagerSign(applyId, form)).data,
      onSuccess: () => {
        this.addStep();
        this.setInfo(form);
      },
      reload: this.fetchInfo,
      repeatGuard: { key: 'sign record', action: '提交', shownIn: '签约记录' },
    });
  }

  fetchInfo(): Promise<void> {
    return this.baseFetch('fetchInfo', async () => {
      const { data } = await ifSameUser(applyRecordApi.getStadiumManagerSignInfo());
      this.setInfo(data);
      this.data.step = firstStep;
    });
  }

  resetVenue() {
    this.reset();
    this.hideVideoSignAgree();
  }

  override resetUser() {
    super.resetUser();
    this.setInfo();
  }
}

import { page } from '@/components/screen/page';

export const agreementRoutes = {
  Agree: page(() => import('./AgreePage'), null, { label: '协议与规定', key: 'stadium-agreement' }),
  RechargeAgree: page(() => import('./texts/RechargeAgreePage'), '用户储值或预存金额管理协议'),
  EntryAgree: page(() => import('./texts/EntryAgreePage'), '馆长添加进场人员声明'),
  Privacy: page(() => import('./texts/PrivacyPage'), '隐私政策', {
    public: true,
    stores: 'none',
    light: true,
  }),
};

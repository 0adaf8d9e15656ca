import { headerPart, page } from '@/components/screen/page';

const Explain = headerPart(() => import('./hand/ExplainButton'));
const Broadcast = headerPart(() => import('./courts/AiBroadcastHeaderAction'));

export const bookingRoutes = {
  HandBooking: page(() => import('./hand/HandBookingPage'), '手动添加订场', {
    label: '首页 - 手动下单',
    key: 'stadium-addbill',
    light: true,
    header: { right: <Explain /> },
  }),
  StadiumGroundLeaveSituation: page(() => import('./courts/SituationPage'), '片场剩余情况', {
    label: '首页 - 片场剩余情况',
    guard: true,
    light: true,
    header: { headerRightWraper: (navigation) => <Broadcast navigation={navigation} /> },
  }),
  BillCheckIn: page(() => import('./check-in/BillCheckInPage'), '', {
    label: '确认下单',
    guard: true,
    light: true,
  }),
};

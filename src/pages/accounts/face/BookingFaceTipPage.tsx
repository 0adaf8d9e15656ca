import { FaceTip } from './FaceTipPage';

export default function BookingFaceTipPage() {
  return (
    <FaceTip text="您正在预定的是KovanAI羽毛球馆，可通过人脸识别开门进场，为了保证你顺畅进馆，请 确保是本人操作。" />
  );
}

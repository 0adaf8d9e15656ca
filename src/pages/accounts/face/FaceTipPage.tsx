import { BottomBar } from 'kovan-component/BottomBar';
import { balanced } from 'kovan-component/DialogCard';
import { StateLayout } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { openEntry } from '@/components/entry';
import { CardPage } from '@/components/form/FormPage';

interface FaceTipProps {
  title?: string;
  text: string;
}

/** Explains what the face photo is for, before it is taken. */
export const FaceTip = ({ title, text }: FaceTipProps) => (
  <CardPage bottomBar={<BottomBar text="刷脸验证" onPress={() => openEntry({ to: 'FaceTake' })} />}>
    <StateLayout picture={<Icons name="face_man" size={160} color="brand" />}>
      {title && (
        <Text center bold size={34} lineHeight={50} color="white">
          {title}
        </Text>
      )}
      <Text center size={28} lineHeight={44} color="text2Dark" style={balanced}>
        {text}
      </Text>
    </StateLayout>
  </CardPage>
);

export default function FaceTipPage() {
  return (
    <FaceTip
      title="*温馨提示"
      text="KovanAI羽毛球馆可通过人脸识别开门进场，为了保证你顺畅进入场馆，请确保是本人操作。"
    />
  );
}

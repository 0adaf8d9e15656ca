import { DialogCenter } from 'kovan-component/dialog';
import { Image } from 'kovan-component/image';
import { rootStore } from 'kovan-state/rootStore';
import { getSize } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { PosterCard, sharePoster } from '@/components/dialog/PosterCard';
import { QrCodeView } from '@/components/people/qrcodeViews';

const title = '您的场馆智能硬件场馆运行验收通过';

/**
 * Announces that the venue has become an AI venue. Stays open until the close icon is tapped, even after
 * sharing.
 */
export default observer(() => {
  const { stadium, stadiumAIProject: project, share, file } = rootStore;
  if (!project.success) return null;
  const since = dayjs(project.success.since);
  const { name = '', detail } = stadium.info;
  const picture = String(detail?.report_down_qrcode ?? '');
  const { stadium_qrcode } = share.upgradeOnline;
  return (
    <DialogCenter
      closable
      visible
      label={title}
      width={678}
      padding={0}
      bottom={24}
      backWithCancel={false}
      onPress={() => {}}
      onCancel={project.closeSuccess}
    >
      <PosterCard
        title={title}
        note={`于 ${since.format('YYYY年MM月DD日')} 始运营`}
        name={name}
        date={since.format('YYYY.MM.DD')}
        code={
          picture ? (
            <Image source={{ uri: file.commonUrl(picture) }} size={150} />
          ) : (
            <QrCodeView value={stadium_qrcode || name} size={getSize(135)} />
          )
        }
        onShare={() => sharePoster(share.upgradeOnlineUrl, share.AI_ONLINE, project.markSuccessRead)}
      />
    </DialogCenter>
  );
});

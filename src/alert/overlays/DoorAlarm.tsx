import { ButtonBar } from 'kovan-component/ButtonBar';
import { balanced, DialogCard } from 'kovan-component/DialogCard';
import { Column } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { findVenue } from '@/stores/venue/switchVenue';

const title = '智能门警报';

/**
 * An alarm for a door that can't close. The only way to close the dialog is its button, which opens the
 * camera at the entrance.
 */
export default observer(() => {
  const { video } = rootStore;
  const other = video.alarmVenueId !== Number(currentScope().venue) && findVenue(video.alarmVenueId);
  return (
    <Popup visible={video.alarmVenueId > 0} label={title}>
      <DialogCard footer={<ButtonBar buttons={[{ text: '查看监控', onPress: video.showAlarmCamera }]} />}>
        <Column centerH>
          <Icons name="warning" size={130} color="danger" />
          <Text bold role="heading" size={36} color="black" style={[styles.mt28, styles.mb16]}>
            {title}
          </Text>
          {other && (
            <Text center size={28} lineHeight={42} color="text2" style={styles.mb16}>
              {other.name}
            </Text>
          )}
          <Text center size={28} lineHeight={42} color="label" style={balanced}>
            有阻挡物导致智能门不能自动关门，请赶紧查看监控并且赶到场馆进行处理
          </Text>
        </Column>
      </DialogCard>
    </Popup>
  );
});

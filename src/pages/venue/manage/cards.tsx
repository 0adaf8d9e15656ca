import { Card, type CardProps } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Media } from 'kovan-stadium/components/Media';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { ManagerAvatar } from './ManagerAvatar';

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingVertical: 24, marginBottom: 16, gap: 8 },
});

const Facts = (props: CardProps) => <Card color="white" style={styles.card} {...props} />;

export const NameCard = observer(() => {
  const { name, info } = rootStore.stadium;
  return (
    <Facts>
      <Text bold size={32} color="black" numberOfLines={2}>
        {name}
      </Text>
      <Text size={28} color="text2">
        {info.addr}
      </Text>
    </Facts>
  );
});

export const Photos = observer(() => (
  <Card overflow="hidden" style={styles.mb16}>
    <Media
      data={rootStore.stadium.medias}
      resizeMode="cover"
      width={718}
      containerWidth={718}
      itemWidth={718}
      borderRadius={0}
      left={16}
    />
  </Card>
));

export const ManagerCard = observer(() => {
  const name = rootStore.stadium.info.manager_name;
  return (
    <Facts row centerV>
      <Text size={name ? 32 : 28} color={name ? 'black' : 'text2'} numberOfLines={2} style={styles.flex}>
        {name || '用于球友端展示！好门面才能好经营哦～'}
      </Text>
      <ManagerAvatar size={72} />
    </Facts>
  );
});

export const AnnounceCard = observer(() => {
  const { description } = rootStore.stadium.info;
  return (
    <Facts>
      <Text size={28} color={description ? 'black' : 'text2'} numberOfLines={1}>
        {description || '暂无公告'}
      </Text>
    </Facts>
  );
});

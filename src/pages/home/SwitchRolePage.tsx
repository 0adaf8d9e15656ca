import { Card, Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';

export default observer(() => {
  const { stadium, nav } = rootStore;
  const choose = (venue: any) => async () => {
    await stadium?.fetchStadiumInfo(venue.store_id, venue);
    nav.reset('HomeTab');
  };
  return (
    <Column flex color="bg">
      {stadium?.list.data.map((venue: any) => (
        <Card
          key={`${venue.id}-${venue.role_id}`}
          color="white"
          padding={32}
          margin={16}
          onPress={choose(venue)}
        >
          <Text size={32}>{venue.name}</Text>
        </Card>
      ))}
    </Column>
  );
});

import { CardPage, Group } from '@/components/FormPage';
import { RelationRow } from './RelationRow';

export default () => (
  <CardPage>
    <Group>
      <RelationRow />
    </Group>
  </CardPage>
);

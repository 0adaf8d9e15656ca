import { CardPage, Group } from '@/components/form/FormPage';
import { RelationRow } from './RelationRow';

export default () => (
  <CardPage>
    <Group>
      <RelationRow />
    </Group>
  </CardPage>
);

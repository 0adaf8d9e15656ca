import { Card } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Radio } from '@/components/itemRows';
import { Composer } from './Composer';

export const FeedbackForm = observer(() => {
  const { feedback } = rootStore;
  const { categories, data, setAttr, fetchCategories } = feedback;
  useEffect(() => void fetchCategories(), [fetchCategories]);
  return (
    <SafeView keyboard>
      {categories.length > 0 && (
        <Card color="white" style={styles.mtb16}>
          {categories.map(({ id, category_name }, index) => (
            <Radio
              key={id}
              full
              label={category_name}
              checked={id === data.category_id}
              divideUp={index > 0}
              onPress={() => setAttr('category_id')(id)}
            />
          ))}
        </Card>
      )}
      <Composer store={feedback} />
    </SafeView>
  );
});

import { ItemRadio } from 'kovan-component/item';
import { Card } from 'kovan-component/layout';
import { FailureBar, Skeleton } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Composer } from './Composer';
import { FeedbackCard } from './FeedbackCard';

const Categories = observer(() => {
  const { categories, data, setAttr, fetchCategories } = rootStore.feedback;
  const { data: hasLoaded, loading, reload } = useRequest(async () => ({ data: await fetchCategories() }));
  if (categories.length)
    return (
      <Card zeroMargin color="white" role="radiogroup" accessibilityLabel="问题类型">
        {categories.map(({ id, category_name }, index) => (
          <ItemRadio
            key={id}
            full
            label={category_name}
            checked={id === data.category_id}
            divideUp={index > 0}
            onPress={() => setAttr('category_id')(id)}
          />
        ))}
      </Card>
    );
  if (loading)
    return (
      <FeedbackCard style={styles.ptb8}>
        {[0, 1, 2, 3].map((row) => (
          <Skeleton key={row} width={200} height={36} style={styles.mtb32} />
        ))}
      </FeedbackCard>
    );
  return (
    !hasLoaded && (
      <Card zeroMargin overflow="hidden">
        <FailureBar text="问题类型加载失败" onRetry={reload} />
      </Card>
    )
  );
});

export const FeedbackForm = () => (
  <Composer store={rootStore.feedback} label="问题描述">
    <Categories />
  </Composer>
);

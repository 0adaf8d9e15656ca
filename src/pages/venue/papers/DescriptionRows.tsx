import { Box } from 'kovan-component/Box';
import { Choice, Choices } from 'kovan-component/Choice';
import { TextInput } from 'kovan-component/input';
import { ItemBase, ItemInput } from 'kovan-component/itemInput';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { doneKeyProps, type useForm } from '@/components/form/useForm';
import type { Description } from './Description';
import { type DescriptionFields, minAreaPerGround, owned, propertyRightDesc } from './descriptionRules';

const styles = createStyle({
  height: { height: 88, textAlign: 'center' },
  tags: { columnGap: 20, rowGap: 4, paddingBottom: 16 },
});

const word = (text: string) => (
  <Text size={32} color="black">
    {text}
  </Text>
);

function Month({ label, date, onPress }: { label: string; date: string; onPress?: () => unknown }) {
  const text = date ? dayjs(date).format('YYYY年MM月') : '请选择';
  if (!onPress) return word(text);
  return (
    <TextButton
      size={32}
      color={date ? 'black' : 'text2'}
      accessibilityLabel={`${label} ${text}`}
      onPress={onPress}
    >
      {text}
    </TextButton>
  );
}

interface DescriptionRowsProps {
  description: Description;
  form: ReturnType<typeof useForm<DescriptionFields>>;
  /** Called when the ownership is chosen, which may show or hide the lease rows. */
  onOwnershipChange: () => void;
  readOnly?: boolean;
}

export const DescriptionRows = observer(
  ({ description, form, onOwnershipChange, readOnly }: DescriptionRowsProps) => {
    const { data, setAttr, toggleTag, pickLeaseStart, pickLeaseEnd } = description;
    const { field } = form;
    const editable = !readOnly;
    const decimal = { keyboardType: 'decimal-pad', editable } as const;
    const { error: minError, ...min } = field('ground_min_height', 'ground_max_height');
    const { error: maxError, ...max } = field('ground_max_height', 'stadium_floor_desc');
    const chooseProperty = (type: number) => {
      setAttr('stadium_type')(type);
      onOwnershipChange();
    };

    return (
      <>
        <ItemInput
          label="场馆面积"
          placeholder={`例:${minAreaPerGround * data.ground_count || 1080}`}
          suffix="平方米"
          {...decimal}
          {...field('stadium_size', 'ground_min_height')}
        />
        <ItemBase label="场馆高度" error={minError || maxError}>
          {word('最低')}
          <TextInput
            accessibilityLabel="最低高度"
            placeholder="例:6"
            style={styles.height}
            {...decimal}
            {...min}
          />
          {word('米 至最高')}
          <TextInput
            accessibilityLabel="最高高度"
            placeholder="例:8"
            style={styles.height}
            {...decimal}
            {...max}
          />
          {word('米')}
        </ItemBase>
        <ItemInput
          label="所在楼层"
          placeholder="例:2楼"
          editable={editable}
          {...field('stadium_floor_desc')}
          {...doneKeyProps}
        />
        <ItemBase label="场馆配套" height={88} underline={false} />
        <ItemBase>
          <Box flex row wrap role="group" accessibilityLabel="场馆配套" style={styles.tags}>
            {rootStore.tag.list.data.map(({ id, name }) => (
              <Choice
                key={id}
                multiple
                checked={data.tags.includes(id)}
                disabled={readOnly}
                onPress={() => toggleTag(id)}
              >
                {name}
              </Choice>
            ))}
          </Box>
        </ItemBase>
        <ItemBase label="场馆产权">
          <Choices
            accessibilityLabel="场馆产权"
            options={propertyRightDesc}
            value={data.stadium_type === '' ? undefined : data.stadium_type}
            disabled={readOnly}
            onChange={chooseProperty}
            style={styles.flex}
          />
        </ItemBase>
        {data.stadium_type !== owned && (
          <ItemBase label="租期从">
            <Month
              label="租期开始"
              date={data.rent_date_start}
              onPress={readOnly ? undefined : pickLeaseStart}
            />
            <Text size={30} color="text2" style={styles.plr24}>
              至
            </Text>
            <Month label="租期结束" date={data.rent_date_end} onPress={readOnly ? undefined : pickLeaseEnd} />
          </ItemBase>
        )}
        <ItemInput
          label="员工人数"
          placeholder="例:2人"
          suffix="人"
          keyboardType="number-pad"
          editable={editable}
          {...field('members_count')}
          {...doneKeyProps}
        />
      </>
    );
  },
);

import { ItemInput } from 'kovan-component/itemInput';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { confirm } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { format_number } from 'kovan-util/number';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { DescInputCard } from '@/components/form/DescInputCard';
import { FormPage, Group } from '@/components/form/FormPage';
import { doneKeyProps, useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { BottomTip } from '../BottomTip';
import { maxPrizeLength, nameField, Prizes, priceField } from './Prizes';
import { RankCards } from './RankCards';

const styles = createStyle({ more: { minHeight: 104, paddingHorizontal: 32, gap: 16 } });

interface PrizeFieldsProps {
  form: Pick<ReturnType<typeof useForm<Prizes['data']>>, 'field'>;
  place: number;
  /** Label of the ranking's period, such as 月度. */
  label: string;
}

function PrizeFields({ form, place, label }: PrizeFieldsProps) {
  const { setRef, defaultValue, onChange } = form.field(nameField(place));
  return (
    <RankCards place={place}>
      <DescInputCard
        title={`${label}排行奖品`}
        placeholder="请填写奖品名称！"
        height={250}
        maxNameLength={maxPrizeLength}
        setRef={setRef}
        defaultValue={defaultValue}
        onValueChange={onChange}
      />
      <Group>
        <ItemInput
          {...form.field(priceField(place))}
          {...doneKeyProps}
          underline={false}
          label="奖品价值"
          placeholder="请填写价格 (选填)"
          keyboardType="numeric"
          format={format_number}
          suffix="元"
        />
      </Group>
    </RankCards>
  );
}

interface PrizeFormProps {
  navigation: Navigator;
  /** Reloads the prizes. If there are any by now, the page shows them instead of this form. */
  reload: () => unknown;
}

/** Form for the prizes of a ranking period. Once saved, they can't be changed. */
export const PrizeForm = observer(({ navigation, reload }: PrizeFormProps) => {
  const { period, postPrizeSettings } = rootStore.club.rankingControllerInstance;
  const [prizes] = useState(() => new Prizes());
  const leave = useLeaveQuestion(navigation, () => prizes.isChanged);
  const warning = `设置奖品后${period.label}不可再修改`;

  async function save() {
    if (!(await confirm({ title: '确定保存？', contentText: warning }))) return;
    await postPrizeSettings(prizes.items, reload);
    leave();
  }

  const form = useForm(prizes, { rules: prizes.rules, send: save });
  return (
    <FormPage form={form} button="保存">
      {prizes.places.map((place) => (
        <PrizeFields key={place} form={form} place={place} label={period.label} />
      ))}
      <Card row centerV color="white" style={styles.more} onPress={prizes.addPlace}>
        <Icons name="add_" size={36} color="brandText" />
        <Text size={32} color="black">
          添加更多名次奖品
        </Text>
      </Card>
      <BottomTip name={period.tip} text={warning} />
    </FormPage>
  );
});

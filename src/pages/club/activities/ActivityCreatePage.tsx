/*
 * Lays out the form for a new activity around one `ActivityForm`, which lives as long as the page.
 * The cards show its `data` and write back through `setAttr` or its pick methods. Time and courts
 * are checked apart from the other fields, by `courts.missing`, and take precedence in the bottom
 * bar. A tick every minute lets the time choice follow the clock.
 */
import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { CustomItem } from 'kovan-component/item';
import { PickerRow } from 'kovan-component/PickerRow';
import type { SafeViewHandle } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { AgreeRow } from '@/components/agreement/AgreeRow';
import { DescInputCard } from '@/components/form/DescInputCard';
import { CardPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { EveryMinute, useNow } from '@/components/screen/useNow';
import { useScrollToMissing } from '@/pages/booking/choice/useScrollToMissing';
import { ACTIVITY_SUB_TYPE, TYPE_DATE_BALL, TYPE_PK } from '@/stores/club/kinds';
import { BottomTip } from '../BottomTip';
import { ActivityForm } from './ActivityForm';
import { ChoiceCard } from './ChoiceCard';
import { CourtsCard } from './CourtsCard';
import { type ActivityFields, activityRules, maxRemarkLength } from './form';

const styles = createStyle({ agree: { paddingHorizontal: 32 } });

/**
 * Looked up with `pay_rule - 1`, so a `pay_rule` of 2 shows the second note. The order has to
 * match the labels of the card that shows them.
 */
const payRuleNotes = ['大家一起平摊', '发起人付一半,剩下的其他人平摊', '发起人请客'];

interface BlankProps {
  before: string;
  /**
   * 0 and an empty string count as not filled in, and show the placeholder in the paler colour.
   */
  value: number | string;
  placeholder: string;
  after: string;
  onPress: () => unknown;
}

/** A sentence with a blank. A tap lets the manager fill it in. */
const Sentence = ({ before, value, placeholder, after, onPress }: BlankProps) => (
  <CustomItem
    divide
    label={
      <>
        {before}
        <Text size={32} bold={Boolean(value)} color={value ? 'black' : 'text2'}>
          {value || placeholder}
        </Text>
        {after}
      </>
    }
    onPress={onPress}
  />
);

/** Page to create a game or a challenge in the current club. */
export default observer(function ActivityCreatePage(screen: ScreenProps<'ActivityCreatePage'>) {
  // The parameter may be a number or a numeric string. Any value other than `TYPE_PK` gives a
  // game.
  const isChallenge = Number(getParam(screen, 'activityType')) === TYPE_PK;
  const [activity] = useState(() => new ActivityForm(isChallenge ? TYPE_PK : TYPE_DATE_BALL));
  const { courts, data, setAttr } = activity;
  // The cleanup pairs each `open` with a `close` when the page goes away.
  useEffect(() => {
    activity.open();
    return () => activity.close();
  }, [activity]);
  // Render again every minute, because the chosen start may be too soon by now.
  useNow();

  const page = useRef<SafeViewHandle>(null);
  // `current` is taken out at once because the same object is kept for all renders. Filling it in
  // doesn't cause a render.
  const cards = useRef<{ [field in keyof ActivityFields]?: View | null }>({}).current;
  const leave = useLeaveQuestion(screen.navigation, () => activity.isChanged);
  const { highlight, scrollToMissing } = useScrollToMissing(courts, page);
  /** Returns the `ref` for a field's card, so that the page can scroll to it if the field is missing. */
  const cardRef = (field: keyof ActivityFields) => (card: View | null) => {
    // React passes null when the card is removed, which clears the entry. As `cardRef` makes a new
    // function on each render, React also clears and refills the entry then.
    cards[field] = card;
  };
  const scrollToField = (field: keyof ActivityFields) => () => {
    // The card is looked up when the handler runs, because the refs aren't filled yet when the
    // handlers are first built. A field without a mounted card does nothing.
    const card = cards[field];
    if (card) page.current?.scrollToNode(card);
  };
  // Fields that are chosen in a picker get that picker's method here, while fields that are filled
  // in directly on the page get a scroll to their card.
  const form = useForm(activity, {
    rules: activityRules,
    // `leave` is handed on and not called here, so `submit` decides when the page closes.
    send: () => activity.submit(leave),
    pickers: {
      activity_sub_type: scrollToField('activity_sub_type'),
      max_number: activity.pickTotal,
      success_min_number: activity.pickMinimum,
      success_deadline: activity.pickDeadline,
      agrees: scrollToField('agrees'),
      pay_rule: scrollToField('pay_rule'),
      prize_rule: scrollToField('prize_rule'),
      content: scrollToField('content'),
    },
  });
  // If both a court and the number of players are missing, the bar names the court and a tap
  // scrolls to it. Once the courts are complete, the same tap goes to `form.submit`, which deals
  // with the other fields.
  const { missing } = courts;
  // Takes the ref, the value and the setter from one name, so a card can't show one field and
  // write another.
  const choiceProps = (name: 'activity_sub_type' | 'pay_rule' | 'prize_rule' | 'is_join') => ({
    ref: cardRef(name),
    value: data[name],
    onChange: setAttr(name),
  });

  // The format and prize cards appear for a challenge only; a game gets its own type card. The
  // tick at the end skips `followClock` while the form is busy, so it doesn't start a check of the
  // time during a submission.
  return (
    <CardPage
      ref={page}
      bottomBar={
        <BottomBar
          text="确定"
          busy={form.busy}
          missing={missing?.text ?? form.missing}
          onMissing={missing ? scrollToMissing : form.submit}
          onPress={form.submit}
        />
      }
    >
      <CourtsCard courts={courts} highlight={highlight} />
      {isChallenge ? (
        <ChoiceCard
          title="赛制"
          labels={['单打', '双打']}
          first={ACTIVITY_SUB_TYPE.SINGLE}
          {...choiceProps('activity_sub_type')}
        />
      ) : (
        <ChoiceCard title="类型" labels={['常规打', '竞技打']} {...choiceProps('activity_sub_type')} />
      )}
      <Group>
        <PickerRow
          label="总人数"
          placeholder="请选择人数（含发起人）"
          value={String(data.max_number)}
          onPress={activity.pickTotal}
        />
      </Group>
      <Group title="活动发起成功设置">
        <Sentence
          before="在 "
          value={data.success_deadline}
          placeholder="请选择日期、时间"
          after=" 之前"
          onPress={activity.pickDeadline}
        />
        <Sentence
          before="参与人数 ≥ "
          value={data.success_min_number}
          placeholder="请选择人数"
          after=" 人即活动发起成功"
          onPress={activity.pickMinimum}
        />
        <Box innerRef={cardRef('agrees')} style={styles.agree}>
          <AgreeRow
            lead="阅读并同意"
            title="活动规则"
            checked={data.agrees}
            onCheck={() => setAttr('agrees')(!data.agrees)}
            onRead={() => rootStore.nav.navigate('ActivityCreateRulePage')}
          />
        </Box>
      </Group>
      <ChoiceCard
        title="场地费分摊"
        labels={['AA', 'AB', '发起人买单']}
        note={payRuleNotes[data.pay_rule - 1]}
        {...choiceProps('pay_rule')}
      />
      {isChallenge && (
        <ChoiceCard
          title="挑战奖品"
          labels={['支付赢方所分摊场地费', '其他奖品']}
          {...choiceProps('prize_rule')}
        />
      )}
      <Box innerRef={cardRef('content')}>
        <DescInputCard
          title="活动备注"
          placeholder="您可填写活动规则、活动后一起…"
          defaultValue={data.content}
          maxNameLength={maxRemarkLength}
          onValueChange={setAttr('content')}
        />
      </Box>
      <ChoiceCard title="我是否参与活动?" labels={['是', '否']} {...choiceProps('is_join')} />
      <BottomTip
        name="activityCreateTipShowCount"
        text={'馆长发起活动，也需要按"场地费分摊规则"支付场地费'}
      />
      <EveryMinute onTick={() => !form.busy && courts.time.followClock()} />
    </CardPage>
  );
});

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
import { EveryMinute, useMinute } from '@/components/screen/useMinute';
import { useCourtLead } from '@/pages/booking/choice/useCourtLead';
import { ACTIVITY_SUB_TYPE, TYPE_DATE_BALL, TYPE_PK } from '@/stores/club/kinds';
import { BottomTip } from '../BottomTip';
import { ActivityForm } from './ActivityForm';
import { ChoiceCard } from './ChoiceCard';
import { CourtsCard } from './CourtsCard';
import { type ActivityFields, activityRules, longestRemark } from './form';

const styles = createStyle({ agree: { paddingHorizontal: 32 } });

const shares = ['大家一起平摊', '发起人付一半,剩下的其他人平摊', '发起人请客'];

interface BlankProps {
  before: string;
  value: number | string;
  placeholder: string;
  after: string;
  onPress: () => unknown;
}

/** A sentence with a place to fill in. */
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

/** Starts a game or a challenge in the current club. */
export default observer(function ActivityCreatePage(screen: ScreenProps<'ActivityCreatePage'>) {
  const isChallenge = Number(getParam(screen, 'activityType')) === TYPE_PK;
  const [activity] = useState(() => new ActivityForm(isChallenge ? TYPE_PK : TYPE_DATE_BALL));
  const { courts, data, setAttr } = activity;
  useEffect(() => {
    activity.open();
    return () => activity.close();
  }, [activity]);
  // A start that could be chosen may come too soon by now.
  useMinute();

  const page = useRef<SafeViewHandle>(null);
  const cards = useRef<{ [field in keyof ActivityFields]?: View | null }>({}).current;
  const leave = useLeaveQuestion(screen.navigation, () => activity.isChanged);
  const { sought, lead } = useCourtLead(courts, page);
  /** For a card with choices, to which a tap on what is missing leads. */
  const placed = (field: keyof ActivityFields) => (card: View | null) => {
    cards[field] = card;
  };
  const leadTo = (field: keyof ActivityFields) => () => {
    const card = cards[field];
    if (card) page.current?.scrollToNode(card);
  };
  const form = useForm(activity, {
    rules: activityRules,
    send: () => activity.submit(leave),
    leads: {
      activity_sub_type: leadTo('activity_sub_type'),
      max_number: activity.pickTotal,
      success_min_number: activity.pickLeast,
      success_deadline: activity.pickDeadline,
      agrees: leadTo('agrees'),
      pay_rule: leadTo('pay_rule'),
      prize_rule: leadTo('prize_rule'),
      content: leadTo('content'),
    },
  });
  const { missing } = courts;
  const choice = (name: 'activity_sub_type' | 'pay_rule' | 'prize_rule' | 'is_join') => ({
    ref: placed(name),
    value: data[name],
    onChange: setAttr(name),
  });

  return (
    <CardPage
      ref={page}
      bottomBar={
        <BottomBar
          text="确定"
          busy={form.busy}
          missing={missing?.text ?? form.missing}
          onMissing={missing ? lead : form.submit}
          onPress={form.submit}
        />
      }
    >
      <CourtsCard courts={courts} sought={sought} />
      {isChallenge ? (
        <ChoiceCard
          title="赛制"
          labels={['单打', '双打']}
          first={ACTIVITY_SUB_TYPE.SINGLE}
          {...choice('activity_sub_type')}
        />
      ) : (
        <ChoiceCard title="类型" labels={['常规打', '竞技打']} {...choice('activity_sub_type')} />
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
          onPress={activity.pickLeast}
        />
        <Box innerRef={placed('agrees')} style={styles.agree}>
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
        note={shares[data.pay_rule - 1]}
        {...choice('pay_rule')}
      />
      {isChallenge && (
        <ChoiceCard
          title="挑战奖品"
          labels={['支付赢方所分摊场地费', '其他奖品']}
          {...choice('prize_rule')}
        />
      )}
      <Box innerRef={placed('content')}>
        <DescInputCard
          title="活动备注"
          placeholder="您可填写活动规则、活动后一起…"
          defaultValue={data.content}
          maxNameLength={longestRemark}
          onValueChange={setAttr('content')}
        />
      </Box>
      <ChoiceCard title="我是否参与活动?" labels={['是', '否']} {...choice('is_join')} />
      <BottomTip
        name="activityCreateTipShowCount"
        text={'馆长发起活动，也需要按"场地费分摊规则"支付场地费'}
      />
      <EveryMinute follow={() => !form.busy && courts.time.followClock()} />
    </CardPage>
  );
});

/*
 * Shows the shared action buttons side by side, so that their kinds and states can be compared and
 * tapped. Most buttons only raise a toast. The first bottom bar is the exception: it switches
 * between a state with something missing and a complete one, through the component's single piece
 * of state.
 */
import { ActionButton, OutlineButton } from 'kovan-component/ActionButton';
import { BottomBar } from 'kovan-component/BottomBar';
import { IconButton } from 'kovan-component/IconButton';
import { Row } from 'kovan-component/layout';
import { TextButton } from 'kovan-component/TextButton';
import { toastInfo, toastSuccess } from 'kovan-state/toast';
import { getSize } from 'kovan-style/style';
import { useState } from 'react';
import { Amount } from '@/components/Amount';
import { BookingBottom, CancelButton, OneMoreButton } from '@/components/buttons/billButtons';

/**
 * The keys are the values of `kind` of `ActionButton`, and the texts are its labels. With the
 * three states below, normal, disabled and busy, they make nine buttons.
 */
const kinds = { main: '提交', outline: '历史账单', danger: '取消订单' } as const;
const apart = { gap: getSize(16) };
const tell = () => toastSuccess('下单成功~');

export function Actions() {
  // Starts as `false`, so the bar first has a `missing` text and an amount of 0. `onMissing` sets
  // it to true: `missing` becomes `false` and the amount 56000 fen, which is 560 yuan. `onPress`
  // sets it back, so both states can be tried again and again.
  const [isChosen, setChosen] = useState(false);
  return (
    <>
      {Object.entries(kinds).map(([kind, text]) => (
        <Row key={kind} style={apart}>
          {[{}, { disabled: true }, { busy: true }].map((state, index) => (
            <ActionButton
              key={index}
              flex
              size={34}
              kind={kind as keyof typeof kinds}
              {...state}
              onPress={tell}
            >
              {text}
            </ActionButton>
          ))}
        </Row>
      ))}
      <Row wrap style={apart}>
        <OutlineButton small onPress={() => toastInfo('已复制')}>
          复制
        </OutlineButton>
        <CancelButton onPress={tell} />
        <OneMoreButton onPress={tell} />
        <BookingBottom text="导出" onPress={tell} />
        <TextButton onPress={tell}>《隐私政策》</TextButton>
        <IconButton name="help" accessibilityLabel="说明" onPress={tell} />
      </Row>
      <BottomBar
        text="提交"
        missing={!isChosen && '请选择片场'}
        note="2小时，2片场地"
        onMissing={() => setChosen(true)}
        onPress={() => setChosen(false)}
      >
        <Amount fen={isChosen ? 56000 : 0} size={48} />
      </BottomBar>
      <BottomBar text="完成" onPress={tell} />
    </>
  );
}

import { BottomBar } from 'kovan-component/BottomBar';
import { Column, Row } from 'kovan-component/layout';
import { Remark } from 'kovan-component/Remark';
import { Text } from 'kovan-component/text';
import { toYuanWithFen } from 'kovan-util/money';
import { firstFailure } from 'kovan-util/validate';
import { observer } from 'mobx-react-lite';
import { Price } from '@/components/Amount';
import type { BlockEditor } from './BlockEditor';
import { blockRules, periodRules } from './form';

interface TotalBarProps {
  editor: BlockEditor;
  busy: boolean;
  /** In fen, once the block is saved and waits for its payment. */
  due?: number;
  onSubmit: () => unknown;
}

const outdated = '价格未更新';

/** What the block comes to, and what it still lacks: its price too. A price of other terms is grey. */
export const TotalBar = observer(({ editor, busy, due, onSubmit }: TotalBarProps) => {
  const { price, priceState } = editor;
  const gap = firstFailure(editor.data, periodRules)?.message;
  const refusal = editor.cardRefusal ?? (priceState === 'refused' && outdated);
  const note = due ? `待支付¥${toYuanWithFen(due)}` : refusal;
  return (
    <BottomBar
      text="确定"
      busy={busy || editor.isPricing}
      missing={gap ?? (priceState === 'failed' && `${outdated}，点此重试`)}
      onMissing={firstFailure(editor.data, blockRules) ? onSubmit : editor.priceAgain}
      onPress={onSubmit}
    >
      <Column>
        {note && (
          <Remark size={26} color="danger">
            {note}
          </Remark>
        )}
        <Row centerV height={56}>
          <Text size={28} color="text2">
            合计：
          </Text>
          <Price fen={price.fen} size={48} color={editor.isPriced ? 'black' : 'text2'} />
        </Row>
      </Column>
    </BottomBar>
  );
});

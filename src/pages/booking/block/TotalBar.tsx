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
  /** The amount to pay, in fen, once the block is saved but unpaid. */
  due?: number;
  onSubmit: () => unknown;
}

const outdated = '价格未更新';

/**
 * Shows the block's total, the save button, and what still has to be filled in. An outdated price is grey.
 */
export const TotalBar = observer(({ editor, busy, due, onSubmit }: TotalBarProps) => {
  const { price, priceState } = editor;
  const missing = firstFailure(editor.data, periodRules)?.message;
  const warning = editor.cardWarning ?? (priceState === 'refused' && outdated);
  const note = due ? `待支付¥${toYuanWithFen(due)}` : warning;
  return (
    <BottomBar
      text="确定"
      busy={busy || editor.isPriceLoading}
      missing={missing ?? (priceState === 'failed' && `${outdated}，点此重试`)}
      onMissing={firstFailure(editor.data, blockRules) ? onSubmit : editor.reloadPrice}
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
          <Price fen={price.fen} size={48} color={editor.hasCurrentPrice ? 'black' : 'text2'} />
        </Row>
      </Column>
    </BottomBar>
  );
});

import { ButtonBar } from 'kovan-component/ButtonBar';
import { DialogCard } from 'kovan-component/DialogCard';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';

const line = { bold: true, center: true, size: 32, lineHeight: 48, color: 'black' } as const;

/**
 * Asks whether to give up the free upgrade to an AI venue. Neither the back key nor another dialog closes the
 * question, because the platform is waiting for the answer.
 */
export default observer(() => {
  const question = rootStore.umengPush.giveUpQuestion;
  if (!question) return null;
  const buttons = [
    { text: '不放弃', onPress: () => question.answer(false) },
    { text: '确定放弃', onPress: () => question.answer(true) },
  ];
  return (
    <Popup visible label="放弃免费升级">
      <DialogCard width={686} footer={<ButtonBar danger buttons={buttons} />}>
        {!question.isCurrent && (
          <Text center size={28} color="text2" style={styles.mb16}>
            {question.venue.name}
          </Text>
        )}
        <Text {...line}>
          您已通过客服要求
          <Text {...line} color="danger">
            放弃
          </Text>
        </Text>
        <Text {...line}>免费升级成为智能场馆的机会</Text>
        <Text {...line} color="danger" style={styles.mt16}>
          放弃后再次申请将不再享有免费投资政策
        </Text>
      </DialogCard>
    </Popup>
  );
});

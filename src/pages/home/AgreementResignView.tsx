/*
 * Asks the manager to sign updated agreements again. The `stadium` store decides whether anything
 * shows, which titles are listed and how many days are left, while the caller supplies just the
 * two actions. The remaining days change both the sentence and the cancel button.
 */
import { DialogFooter } from 'kovan-component/dialogFooter';
import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';

const styles = createStyle({ body: { padding: 32, paddingTop: 60, gap: 16 } });

interface Props {
  onConfirm: () => void;
  /**
   * Serves two purposes: skipping for now while days are left, and switching accounts once none
   * are. It gets no argument, so the caller has to find out which one applies.
   */
  onCancel: () => void;
}

/** Lists the agreements that must be signed again, and the days left to do so. */
export const AgreementResignView = observer(({ onConfirm, onCancel }: Props) => {
  const { isShowResignView, resignDayLeft: days, resignAgree } = rootStore.stadium;
  if (!isShowResignView) return null;
  // With 3 days left the text reads 请在3天内仔细阅读, with 0 it reads 请仔细阅读. `days > 0` gives false
  // rather than 0, so no stray digit appears.
  return (
    <>
      <Column color="white" style={styles.body}>
        <Text center bold role="heading" size={36} color="black">
          重要协议更新签约
        </Text>
        <Text size={32} lineHeight={48} color="black" style={styles.mtb24}>
          以下协议有重要更新，为不影响您的服务，请
          {days > 0 && (
            <>
              在
              <Text bold color="danger">
                {days}
              </Text>
              天内
            </>
          )}
          仔细阅读并重新签约
        </Text>
        {resignAgree.map(({ title }, index) => (
          <Text
            key={index}
            size={32}
            lineHeight={48}
            color="black"
            style={styles.ml18}
          >{`《${title}》`}</Text>
        ))}
      </Column>
      <DialogFooter
        cancelText={days > 0 ? '暂时跳过' : '切换帐号登录'}
        confirmText="立即查看并签约"
        onConfirm={onConfirm}
        onCancel={onCancel}
      />
    </>
  );
});

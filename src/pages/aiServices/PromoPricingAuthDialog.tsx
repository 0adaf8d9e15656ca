import { MainButton, OutlineButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { Sheet } from 'kovan-component/Sheet';
import { WebView } from 'kovan-component/webView';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { ReadAt } from '@/components/agreement/ReadAt';
import { StadiumLowPeakPromotionAuthorization as authorization } from '@/stores/agreements/venue';

interface PromoPricingAuthDialogProps {
  visible: boolean;
  onConfirm: () => unknown;
  onCancel: () => unknown;
}

const styles = createStyle({
  page: { height: 1000, flexShrink: 1 },
  receipt: { paddingHorizontal: 32 },
  buttons: { gap: 24 },
});

/**
 * Asks whether the robot may set prices for off-peak hours. The manager can only agree after a few seconds,
 * to make sure that they read the text.
 */
export const PromoPricingAuthDialog = observer(
  ({ visible, onConfirm, onCancel }: PromoPricingAuthDialogProps) => {
    const { ai } = rootStore;
    const seconds = ai.promoTimeDownCount;
    const title = authorization.getTitle();
    const onLoadEnd = () => {
      ai.toastClose();
      if (ai.promoTimeDownCount > 0) ai.startDowncount();
    };
    return (
      <Sheet
        visible={visible}
        title="低峰时间促销定价授权"
        onClose={onCancel}
        scrollable={false}
        footer={
          <Box row style={styles.buttons}>
            <OutlineButton flex onPress={onCancel}>
              返回
            </OutlineButton>
            <MainButton flex disabled={seconds > 0} busy={ai.loading('confirmPromo')} onPress={onConfirm}>
              {seconds > 0 ? `（${seconds}）同意` : '同意'}
            </MainButton>
          </Box>
        }
      >
        <Box style={styles.page}>
          <WebView url={authorization.getUrl()} title={title} onLoadEnd={onLoadEnd} />
        </Box>
        <ReadAt singleLine info={authorization.info} title={title} contianerStyle={styles.receipt} />
      </Sheet>
    );
  },
);

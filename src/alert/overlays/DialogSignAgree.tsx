import { MainButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { Sheet } from 'kovan-component/Sheet';
import { WebView } from 'kovan-component/webView';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { ConsentRow } from '@/components/agreement/ConsentRow';
import { STADIUM_RESIDENCE_AGREEMENT } from '@/stores/agreements/table';
import { missingToSign, signEntry } from '@/stores/apply/signEntry';

const title = 'Kovan场馆服务协议';

const styles = createStyle({ page: { height: 900, flexShrink: 1 } });

/**
 * A sheet with the service agreement for joining the platform, and a button to sign it on video. Can open
 * above any screen.
 */
export default observer(() => {
  const { joinApply, stadiumInfo } = rootStore;
  const { data, videoSignAgreeVisible, hideVideoSignAgree, toggleAgree } = joinApply;
  const sign = async () => {
    if (await signEntry('stadiumInfo')) hideVideoSignAgree();
  };
  return (
    <Sheet
      visible={videoSignAgreeVisible}
      title={title}
      onClose={hideVideoSignAgree}
      scrollable={false}
      footer={
        <MainButton
          busy={stadiumInfo.loading('submit')}
          disabled={Boolean(missingToSign('stadiumInfo'))}
          onDisabledPress={sign}
          onPress={sign}
        >
          视频签约
        </MainButton>
      }
    >
      <Box style={styles.page}>
        <WebView url={STADIUM_RESIDENCE_AGREEMENT.url} title={title} />
      </Box>
      <ConsentRow
        text="确认已查阅以上的全部协议内容，并对内容没有异议。"
        checked={data.agree}
        onPress={toggleAgree}
      />
    </Sheet>
  );
});

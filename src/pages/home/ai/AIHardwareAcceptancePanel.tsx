import { Box } from 'kovan-component/Box';
import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { networkBusyText } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';

const styles = createStyle({ panel: { margin: 16, gap: 60 } });

/**
 * Starts the acceptance of the installed hardware. After a network error, offers a retry unless the servers
 * received the request.
 */
async function startAcceptance() {
  const { stadiumAIProject: project } = rootStore;
  try {
    await project.startAcceptance();
  } catch (cause) {
    const { isNetWorkError, isNetWorkTimeout } = Failure.from(cause);
    if (!isNetWorkError && !isNetWorkTimeout) return;
    await project.fetchItems();
    if (!project.checkButtonVisible) return;
    if (await rootStore.alertRepeat.tapAlertBase({ title: networkBusyText, alertText: '重试' }))
      startAcceptance();
  }
}

const confirmStart = async () => (await confirm({ title: '您确定开始验收吗?' })) && startAcceptance();

/**
 * Replaces the content of the AI tab once the hardware is installed, until the manager starts its acceptance.
 */
export const AIHardwareAcceptancePanel = observer(() => (
  <Box flex center color="surfaceDark" borderRadius={16} style={styles.panel}>
    <Text bold size={36} lineHeight={50} color="white">
      —— 场馆智能硬件施工已完成 ——
    </Text>
    <Center
      width={194}
      height={194}
      borderRadius={97}
      color="brand"
      accessibilityLabel="开始验收"
      onPress={confirmStart}
    >
      <Icons name="check" size={88} color="black" />
    </Center>
    <Text size={28} color="text2Dark">
      点击开始验收
    </Text>
  </Box>
));

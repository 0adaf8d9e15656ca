import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { screenKey } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { Failure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { showExampleCard } from '@/components/robot/DemoStadiumAlert';

/** A dialog that says there is no report for last month and offers a sample. */
export const AiReportSampleDialog = {
  show: ({ callback }: { callback?: () => unknown } = {}) =>
    showExampleCard(
      {
        title: 'AI经营分析',
        height: 388,
        confirmText: '查看「AI经营分析」示例',
        onConfirm: callback,
        children: (
          <Text bold size={36} color="black" style={styles.mt60}>
            没有上个月的AI经营分析报告
          </Text>
        ),
      },
      { onOutside: () => rootStore.alertRepeat.hide() },
    ),
};

/**
 * Opens last month's AI report, or offers a sample if the list of months shows that there is none. Does
 * nothing if the manager has left the tab meanwhile.
 */
export async function openAiReport() {
  const { alertRepeat, financy, homeRefresh, nav } = rootStore;
  const open = () => nav.navigate('BusinessAnalysisPage');
  alertRepeat.toastLoadingShort();
  try {
    await ifUnchanged(() => [screenKey(), homeRefresh.currentPageIndex], financy.fetchMonths());
  } catch (cause) {
    if (!Failure.from(cause).stale) alertRepeat.toast('网络开小差了，请稍后再试 ');
    return;
  } finally {
    if (alertRepeat.toastLoadingKey) alertRepeat.toastClose();
  }
  if (financy.isAiReportSample) AiReportSampleDialog.show({ callback: open });
  else open();
}

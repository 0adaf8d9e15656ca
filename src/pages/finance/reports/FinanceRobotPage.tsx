import { Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { DefaultTabBarTest } from 'kovan-component/tabs/DefaultTabBarTest';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { showExampleCard } from '@/components/robot/DemoStadiumAlert';
import { FinanceReport } from './FinanceReportPage';
import { RealTimeFinance } from './RealTimeFinancePage';

const tabs = ['实时记账', '利润报表'];

const styles = createStyle({
  bar: { marginHorizontal: 16, marginVertical: 8 },
  highlight: { position: 'absolute', top: 0, bottom: 0, width: '50%' },
  label: { fontSize: 32, color: colors.white },
  openLabel: { fontSize: 32, color: colors.black },
});

/**
 * Explains that the profit report needs the business fees, and that a sample is shown until they are filled
 * in.
 */
const ReportSampleDialog = {
  show: () =>
    showExampleCard(
      {
        title: '利润报表',
        height: 388,
        confirmText: '查看「利润报表」示例',
        children: (
          <Text bold size={36} color="black" style={styles.mt60}>
            该功能需要填写营业费用才会被激活
          </Text>
        ),
      },
      { backWithCancel: false },
    ),
};

export default observer(function FinanceRobotPage() {
  const { financy } = rootStore;
  const [tab, setTab] = useState(0);
  const showsSample = tab === 1 && financy.isShowReportSample;
  useEffect(() => {
    if (showsSample) ReportSampleDialog.show();
  }, [showsSample]);
  useEffect(() => financy.resetRobot, []);
  return (
    <SafeView>
      <Row color="raisedDark" borderRadius={44} style={styles.bar}>
        <Column color="white" borderRadius={44} style={[styles.highlight, { left: tab ? '50%' : 0 }]} />
        <DefaultTabBarTest
          tabs={tabs}
          activeTab={tab}
          goToPage={setTab}
          underline={false}
          style={styles.flex}
          textStyle={styles.label}
          activeTextStyle={styles.openLabel}
        />
      </Row>
      <Column flex display={tab === 0 ? 'flex' : 'none'}>
        <RealTimeFinance />
      </Column>
      <Column flex display={tab === 1 ? 'flex' : 'none'}>
        <FinanceReport isShown={tab === 1} />
      </Column>
    </SafeView>
  );
});

import { Positioned, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { DefaultTabBarTest } from 'kovan-component/tabs/DefaultTabBarTest';
import { Pager } from 'kovan-component/tabs/Pager';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { useState } from 'react';
import { BackWrap } from '@/components/screen/header';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { PlatformAgreementTab, PlatformRuleTab } from './tabs';

const tabs = ['平台协议', '平台规定'];
const [agreements, rules] = [0, 1];

const styles = createStyle({
  bar: { flexGrow: 1, paddingHorizontal: 210 },
  tab: { height: 96 },
  label: { fontSize: 28 },
  openLabel: { fontSize: 32 },
  back: { left: 0 },
});

function firstTab() {
  const { auth, stadium } = rootStore;
  return auth.is_master && !stadium.hasAgreementToConfirm && stadium.hasNewRules ? rules : agreements;
}

/**
 * The venue's agreements with the platform, and the platform's rules. A manager who leaves from the
 * agreements tab is asked to accept any new agreements.
 */
export default function AgreePage({ navigation }: ScreenProps) {
  const { auth, stadium } = rootStore;
  const [currentPage, setCurrentPage] = useState(firstTab);
  useLeaveQuestion(
    navigation,
    () => currentPage === agreements && auth.is_master && stadium.hasAgreementToConfirm,
    {
      title: '已全部阅读并同意？',
      confirmText: '是的',
      cancelText: '返回阅读',
      onYes: stadium.postAgreeAllAgreement,
      isReadOnly: true,
    },
  );
  return (
    <SafeView>
      <Row centerV>
        <Positioned style={[styles.back, { zIndex: 1 }]}>
          <BackWrap navigation={navigation} />
        </Positioned>
        <DefaultTabBarTest
          tabs={tabs}
          activeTab={currentPage}
          goToPage={setCurrentPage}
          underline={false}
          style={styles.bar}
          tabStyle={styles.tab}
          textStyle={styles.label}
          activeTextStyle={styles.openLabel}
        />
      </Row>
      <Pager index={currentPage} onIndexChange={setCurrentPage} animated={false}>
        <PlatformAgreementTab />
        <PlatformRuleTab />
      </Pager>
    </SafeView>
  );
}

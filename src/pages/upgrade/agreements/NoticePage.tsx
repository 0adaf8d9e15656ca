import { BottomBar } from 'kovan-component/BottomBar';
import { balanced } from 'kovan-component/DialogCard';
import { HtmlContent } from 'kovan-component/html/HtmlContent';
import { Card, Column, SizedBox } from 'kovan-component/layout';
import type { PagedList } from 'kovan-component/list/PagedList';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle, styles } from 'kovan-style/style';
import { isZero } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ConsentRow } from '@/components/agreement/ConsentRow';
import { useLeave } from '@/components/screen/useLeave';
import { actionOf } from '@/components/web/WebScreen';
import { upgradeAgreementService } from '@/stores/upgrade/agreementService';
import type { AgreementRow } from '@/stores/upgrade/projectService';
import { PROJECT_BUILD_TIME } from '@/stores/upgrade/upgradeItems';
import { withProject } from '../withProject';
import { AgreedAt } from './AgreedAt';

const notices = 7;

const sending = 'upgrade.agreeToNotices';

const sheet = createStyle({ list: { gap: 24, paddingVertical: 16 } });

const bold = { p: { ...balanced, fontWeight: 'bold' } } as const;

/** The platform writes the days of the construction as "2026.05.20 - 05.25", or as a single one. */
const dated = (text: string, days: string | null) =>
  text
    .replaceAll('{{time}}', () => days || '待定')
    .replaceAll('{{day}}', () => days?.split('-')[0]?.trim() || '待定');

/** What holds during the construction. Its days can be confirmed once the manager has agreed to all of it. */
export default withProject(
  observer((screen: ScreenProps<'StadiumInfoSettingAIImportNotice'>) => {
    const { stadiumAIProject: project } = rootStore;
    const [rows, setRows] = useState<PagedList<AgreementRow>>();
    const [ticked, setTicked] = useState<number[]>([]);
    const leave = useLeave(screen.navigation);
    const days = project.getItem(PROJECT_BUILD_TIME).customer_content;

    const list = rows?.list ?? [];
    const isLoaded = list.length > 0 || (rows && !rows.loading && !rows.failure);
    const open = list.filter(({ agree_time }) => isZero(agree_time));
    const isUnread = open.some(({ id }) => !ticked.includes(id));

    const toggle = (id: number) =>
      setTicked(ticked.includes(id) ? ticked.filter((one) => one !== id) : [...ticked, id]);

    async function confirm() {
      if (isUnread) return toastInfo('您还未勾选已阅读并确认');
      const send = () => upgradeAgreementService.postAgrees(project.item.id ?? 0, ticked);
      if (open.length) await project.sendChange(sending, { send, reload: () => rows?.onHeaderRefresh() });
      await project.setBuildTimeRead();
      leave();
      actionOf(getParam(screen, 'callback'))?.();
    }

    return (
      <SafeView
        bottomBar={
          <BottomBar
            text="确认"
            disabled={!isLoaded}
            missing={isUnread && '请先勾选已阅读'}
            busy={project.loading(sending)}
            onMissing={confirm}
            onPress={confirm}
          />
        }
      >
        <RefreshView<AgreementRow>
          flex
          loadMore={false}
          getRef={setRows}
          api={async () => ({ data: await project.fetchAgreementList(notices) })}
          empty="找不到符合结果"
          listStyle={sheet.list}
          renderItem={({ item: { id, content = '', agree_time } }) => (
            <Card color="white">
              <Column style={styles.p32}>
                <HtmlContent html={dated(content, days)} tagsStyles={bold} />
              </Column>
              <SizedBox height={2} color="underline" style={styles.mlr32} />
              {isZero(agree_time) ? (
                <ConsentRow text="已阅读并确认" checked={ticked.includes(id)} onPress={() => toggle(id)} />
              ) : (
                <AgreedAt time={agree_time} />
              )}
            </Card>
          )}
        />
      </SafeView>
    );
  }),
);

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
import { asFunction } from '@/components/web/WebScreen';
import { upgradeAgreementService } from '@/stores/upgrade/agreementService';
import type { AgreementRow } from '@/stores/upgrade/projectService';
import { PROJECT_BUILD_TIME } from '@/stores/upgrade/upgradeItems';
import { withProject } from '../withProject';
import { AgreedAt } from './AgreedAt';

const noticesAgreementId = 7;

const agreeAction = 'upgrade.agreeToNotices';

const localStyles = createStyle({ list: { gap: 24, paddingVertical: 16 } });

const bold = { p: { ...balanced, fontWeight: 'bold' } } as const;

/**
 * Replaces `{{time}}` with the installation dates and `{{day}}` with the first of them. The platform sends
 * `days` as "2026.05.20 - 05.25", or as a single date.
 */
const fillInDates = (text: string, days: string | null) =>
  text
    .replaceAll('{{time}}', () => days || '待定')
    .replaceAll('{{day}}', () => days?.split('-')[0]?.trim() || '待定');

/**
 * The rules for the installation of the AI equipment. The manager has to agree to all of them before
 * confirming the dates.
 */
export default withProject(
  observer((screen: ScreenProps<'StadiumInfoSettingAIImportNotice'>) => {
    const { stadiumAIProject: project } = rootStore;
    const [rows, setRows] = useState<PagedList<AgreementRow>>();
    const [checkedIds, setCheckedIds] = useState<number[]>([]);
    const leave = useLeave(screen.navigation);
    const days = project.getItem(PROJECT_BUILD_TIME).customer_content;

    const list = rows?.list ?? [];
    const isLoaded = list.length > 0 || (rows && !rows.loading && !rows.failure);
    const open = list.filter(({ agree_time }) => isZero(agree_time));
    const hasUnchecked = open.some(({ id }) => !checkedIds.includes(id));

    const toggle = (id: number) =>
      setCheckedIds(checkedIds.includes(id) ? checkedIds.filter((one) => one !== id) : [...checkedIds, id]);

    async function confirm() {
      if (hasUnchecked) return toastInfo('您还未勾选已阅读并确认');
      const send = () => upgradeAgreementService.postAgrees(project.item.id ?? 0, checkedIds);
      if (open.length) await project.sendChange(agreeAction, { send, reload: () => rows?.onHeaderRefresh() });
      await project.setBuildTimeRead();
      leave();
      asFunction(getParam(screen, 'callback'))?.();
    }

    return (
      <SafeView
        bottomBar={
          <BottomBar
            text="确认"
            disabled={!isLoaded}
            missing={hasUnchecked && '请先勾选已阅读'}
            busy={project.loading(agreeAction)}
            onMissing={confirm}
            onPress={confirm}
          />
        }
      >
        <RefreshView<AgreementRow>
          flex
          loadMore={false}
          getRef={setRows}
          api={async () => ({ data: await project.fetchAgreementList(noticesAgreementId) })}
          empty="找不到符合结果"
          listStyle={localStyles.list}
          renderItem={({ item: { id, content = '', agree_time } }) => (
            <Card color="white">
              <Column style={styles.p32}>
                <HtmlContent html={fillInDates(content, days)} tagsStyles={bold} />
              </Column>
              <SizedBox height={2} color="underline" style={styles.mlr32} />
              {isZero(agree_time) ? (
                <ConsentRow
                  text="已阅读并确认"
                  checked={checkedIds.includes(id)}
                  onPress={() => toggle(id)}
                />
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

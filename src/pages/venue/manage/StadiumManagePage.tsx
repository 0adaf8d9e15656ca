import { inertIf } from 'kovan-component/focus';
import { Column, Positioned } from 'kovan-component/layout';
import { Remark } from 'kovan-component/Remark';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar, Loading } from 'kovan-component/states';
import { useIntro } from 'kovan-intro-logic/useIntro';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { styles } from 'kovan-style/style';
import type { ActionLog } from 'kovan-util/actionLog';
import { ignoreFailure, markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo } from 'react';
import type { Entry } from '@/components/entry';
import { canEditPrices } from '../business/canEditPrices';
import { AnnounceCard, ManagerCard, NameCard, Photos } from './cards';
import { Heading } from './Heading';
import { Preview } from './preview/Preview';
import { PreviewPanel, PreviewTip } from './preview/PreviewPanel';
import { showPreviewHint } from './previewHint';
import { OnlineStatus, OrderMode } from './StatusSections';

const underReviewText = '场馆审核中，资料暂不能修改';

/** Reloads the venue: someone else may have changed it since the app loaded it. */
async function reloadVenue() {
  const { stadium } = rootStore;
  return {
    data: await stadium.fetchStadiumInfo(stadium.info.id, stadium.info, { withAfterCallback: false }),
  };
}

interface SectionsProps {
  /**
   * Logs the manager's actions. Comes from the screen that opened this one, and is passed on to the page with
   * courts and prices.
   */
  actionLog?: ActionLog;
  preview: Preview;
}

const Sections = observer(({ actionLog, preview }: SectionsProps) => {
  const { stadium, ground } = rootStore;
  const refreshBusinessInfo = () => markHandled(ground.fetchList().finally(() => preview.load()));
  const business: Entry = canEditPrices()
    ? { to: 'StadiumManageBusinessInfoPageNew', params: { actionLog, refreshBusinessInfo } }
    : { to: 'StadiumManageBusinessInfoPage' };
  const isUnderReview = Number(stadium.getApplyStadiumByList?.apply_status) === 1;
  return (
    <>
      {isUnderReview && (
        <Remark color="brand" style={[styles.plr48, styles.ptb16]}>
          {underReviewText}
        </Remark>
      )}
      <Column>
        <Column {...inertIf(isUnderReview)}>
          <Heading title="场馆信息" isLocked={isUnderReview} entry={{ to: 'StadiumManageStadiumInfoPage' }} />
          <NameCard />
          <Heading title="营业信息" isLocked={isUnderReview} entry={{ notOnDemo: true, ...business }} />
          <PreviewPanel preview={preview} />
          <Heading
            title="场馆照片"
            isLocked={isUnderReview}
            value="上传"
            entry={{ to: 'StadiumManageUploadImagePage' }}
          />
          <Photos />
          <Heading
            title="馆长昵称与头像"
            isLocked={isUnderReview}
            entry={{ to: 'StadiumManageNicknameAndAvatarPage' }}
          />
          <ManagerCard />
          <Heading title="场馆公告" isLocked={isUnderReview} entry={{ to: 'StadiumManageAnnouncePage' }} />
          <AnnounceCard />
          <Heading
            title="经营资质"
            isLocked={isUnderReview}
            value="上传"
            entry={{ notOnDemo: true, to: 'StadiumManageQualificationPage' }}
          />
        </Column>
        {isUnderReview && <Positioned color="rgba(0, 0, 0, 0.1)" style={{ inset: 0 }} />}
      </Column>
      <Column style={styles.pb48}>
        <Heading
          title="客服要求上传的其他附件"
          value="上传"
          entry={{ notOnDemo: true, to: 'StadiumManageUploadAttachment' }}
        />
        <OrderMode />
        <OnlineStatus />
      </Column>
    </>
  );
});

export default observer((screen: ScreenProps<'StadiumManagePage'>) => {
  const { loading, failure, reload } = useRequest(reloadVenue, [], { quiet: true });
  const venueId = Number(rootStore.stadium.info.id);
  const preview = useMemo(() => new Preview(venueId), [venueId]);
  const tour = useIntro({ group: 'StadiumManagePage' });
  useEffect(() => {
    if (!loading) ignoreFailure(showPreviewHint(tour.start));
  }, [loading, tour]);
  if (loading) {
    return (
      <SafeView>
        <Loading text="数据加载中" />
      </SafeView>
    );
  }
  return (
    <Column flex>
      <SafeView scrollable>
        {failure?.message ? <FailureBar text={failure.message} onRetry={reload} /> : null}
        <Sections actionLog={getParam(screen, 'actionLog')} preview={preview} />
      </SafeView>
      <PreviewTip preview={preview} />
    </Column>
  );
});

import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { confirm, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { Entry } from '@/components/entry';
import { Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { reloadTraining, trainingEvents } from '@/stores/training/changes';
import { type TrainInstitution, trainService } from '@/stores/training/trainService';
import { InstitutionCard } from './InstitutionCard';

const styles = createStyle({
  list: { paddingTop: 16, paddingBottom: 24 },
  heading: { marginHorizontal: 32, marginTop: 32 },
});

const webTitle = '场馆陪练、私教、课程培训发布';

const notice: Entry = { to: 'StadiumTrainManageAnnouncePage' };
const addInstitutionEntry: Entry = {
  path: ['管理功能', '经营管理', '进入培训管理', '体育培训机构工作平台授权'],
  to: 'StadiumTrainManageAddPage',
};

/**
 * Opens the platform's web page on which the venue publishes its courses. The URL contains the manager's
 * session token, which may only be sent to the platform's own servers.
 */
function openWebPage() {
  const { auth, env, nav } = rootStore;
  const query = `token=${encodeURIComponent(auth.token)}&stadium_id=${currentScope().venue}&t=${Math.random()}`;
  nav.navigate('Web', { title: webTitle, url: `${env.getBaseUrl()}training/index?${query}` });
}

const Entries = observer(() => {
  const { stadium } = rootStore;
  const canAddInstitution = !stadium.hasLimitAI(true);
  return (
    <>
      <Group>
        {Boolean(stadium.info.is_enable_training) && (
          <EntryRow label={webTitle} entry={{ act: openWebPage }} />
        )}
        <EntryRow label="场馆首页招生发布" entry={notice} />
        {canAddInstitution && <EntryRow label="添加培训机构" entry={addInstitutionEntry} />}
      </Group>
      {canAddInstitution && (
        <Text bold size={32} lineHeight={46} color="white" role="heading" style={styles.heading}>
          培训机构列表
        </Text>
      )}
    </>
  );
});

async function remove({ id, institution_name }: TrainInstitution) {
  if (!(await confirm({ title: `确定删除“${institution_name}”？`, danger: true }))) return;
  const { venue: stadium_id } = currentScope();
  await sendChange('training.removeInstitution', {
    send: () => trainService.postDelete({ id, stadium_id }),
    successText: '删除成功',
    reload: () => reloadTraining('institutions'),
  });
}

/**
 * Lists the institutions that teach at the venue. Links above the list open the pages for publishing the
 * venue's courses.
 */
export default observer(function TrainingPage({ navigation }: ScreenProps) {
  const { venue } = currentScope();
  const getRef = useReloadOn(trainingEvents.institutions);
  return (
    <SafeView>
      <RefreshView<TrainInstitution>
        flex
        loadMore={false}
        queryKey={venue}
        api={() => trainService.getInstitutions(venue)}
        getRef={getRef}
        contentStyle={styles.list}
        renderHeader={<Entries />}
        empty="暂无培训，请先添加"
        renderItem={({ item }) => (
          <InstitutionCard institution={item} navigation={navigation} onRemove={() => remove(item)} />
        )}
      />
    </SafeView>
  );
});

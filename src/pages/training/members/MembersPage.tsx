import { CustomItem } from 'kovan-component/item';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { linkTo } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { phoneText } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { FullHeightCard } from '@/components/list/ListCard';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { trainingEvents } from '@/stores/training/changes';
import { memberPageSize, type Trainee, traineeOf, traineeService } from '@/stores/training/traineeService';

/** The group members of the signed-in coach. */
export default observer(function MembersPage({ navigation }: ScreenProps) {
  const { venue } = currentScope();
  const { id: coach } = rootStore.coach.info;
  const getRef = useReloadOn(trainingEvents.members, 'restart');
  return (
    <SafeView>
      <FullHeightCard>
        <RefreshView<Trainee>
          flex
          perpage={memberPageSize}
          queryKey={[venue, coach]}
          api={(page) => traineeService.getMemberList(venue, coach, page)}
          map={traineeOf}
          getRef={getRef}
          empty={{ text: '您还没有成员', hint: '点击右上角添加' }}
          renderItem={({ item: { id, name, mobile } }) => (
            <CustomItem
              divide
              label={name}
              value={phoneText(mobile)}
              navigation={navigation}
              {...linkTo('GroupMemberEdit', { id, trainee_name: name, user_mobile: mobile })}
            />
          )}
        />
      </FullHeightCard>
    </SafeView>
  );
});

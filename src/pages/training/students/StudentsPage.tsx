import { CustomItem } from 'kovan-component/item';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { linkTo } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { phoneText } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { FullHeightCard } from '@/components/list/ListCard';
import { SexIcon } from '@/components/people/SexIcon';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { trainingEvents } from '@/stores/training/changes';
import { type Student, studentOf, studentPageSize, traineeService } from '@/stores/training/traineeService';
import { coachId } from './coachId';

const styles = createStyle({ institution: { marginHorizontal: 32, marginVertical: 16 } });

/** The students of an institution or of the signed-in coach; without either, all students of the venue. */
export default observer(function StudentsPage(screen: ScreenProps<'Student' | 'StudentInner'>) {
  const institution = getParam(screen, 'coach');
  const { venue } = currentScope();
  const coach = coachId(institution);
  const getRef = useReloadOn(trainingEvents.students, 'restart');
  return (
    <SafeView>
      {institution && (
        <Text bold size={32} lineHeight={46} color="white" style={styles.institution}>
          {institution.institution_name}
        </Text>
      )}
      <FullHeightCard>
        <RefreshView<Student>
          flex
          perpage={studentPageSize}
          queryKey={[venue, coach]}
          api={(page) => traineeService.getStudentList(venue, coach, page)}
          map={studentOf}
          getRef={getRef}
          empty={institution ? '暂无记录' : { text: '您还没有学员', hint: '点击右上角添加' }}
          renderItem={({ item: student }) => (
            <CustomItem
              divide
              icon={<SexIcon sex={student.sex} size={40} />}
              label={student.name}
              value={
                <Text right size={26} lineHeight={38} color="text2">
                  {`紧急联系人\n${phoneText(student.contactMobile)}`}
                </Text>
              }
              navigation={screen.navigation}
              {...linkTo('StudentEdit', { data: student })}
            />
          )}
        />
      </FullHeightCard>
    </SafeView>
  );
});

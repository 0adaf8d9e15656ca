import { Box } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { trainingEvents } from '@/stores/training/changes';
import { blockText, type CourseRecord, coursePageSize, courseService } from '@/stores/training/courseService';
import { courseParams } from './courseParams';

const styles = createStyle({
  card: { marginTop: 16, paddingHorizontal: 32, paddingTop: 8, paddingBottom: 28, gap: 12 },
  title: { flexShrink: 1 },
  edit: { marginRight: getSize(-14) },
  label: { flexShrink: 0 },
  value: { flexShrink: 1, marginLeft: 32 },
});

const Line = ({ label, value, bold }: { label: string; value?: string; bold?: boolean }) => (
  <Box row spread>
    <Text size={28} lineHeight={44} color="text2" style={styles.label}>
      {label}
    </Text>
    <Text right size={28} lineHeight={44} bold={bold} color="black" style={styles.value}>
      {value}
    </Text>
  </Box>
);

function CourseCard({ course }: { course: CourseRecord }) {
  const { id, course_name, course_content, course_hour, block_bookings_list, student_names } = course;
  const blocks = (block_bookings_list ?? []).map(
    (block) => `${blockText(block)} ${block.ground_names ?? ''}`,
  );
  return (
    <Card color="white" style={styles.card}>
      <Box row spread centerV>
        <Text bold size={32} lineHeight={46} color="black" style={styles.title}>
          课程：{course_name}
        </Text>
        <TextButton
          size={30}
          accessibilityLabel={`编辑${course_name}`}
          style={styles.edit}
          onPress={() => rootStore.nav.navigate('CourseEdit', { id })}
        >
          编辑
        </TextButton>
      </Box>
      <Line label="课程内容" value={course_content} />
      <Line bold label="课程时长" value={course_hour ? `${course_hour}小时/课时` : ''} />
      <Line label="包场" value={blocks.join('\n')} />
      <Line label="学员" value={student_names} />
    </Card>
  );
}

/** The venue's courses, with their block bookings and students. */
export default observer(function CoursesPage() {
  const venueAndRole = courseParams();
  const getRef = useReloadOn(trainingEvents.courses);
  return (
    <SafeView>
      <RefreshView<CourseRecord>
        flex
        queryKey={venueAndRole}
        perpage={coursePageSize}
        api={(page) => courseService.getCourses(venueAndRole, page)}
        getRef={getRef}
        empty={{ text: '您还没有安排课程', hint: '点击右上角新增课程' }}
        renderItem={({ item }) => <CourseCard course={item} />}
      />
    </SafeView>
  );
});

import { DangerButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { ItemInput } from 'kovan-component/itemInput';
import { Text } from 'kovan-component/text';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { phoneText } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { SexIcon } from '@/components/people/SexIcon';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { trainingEvents } from '@/stores/training/changes';
import {
  blockChoices,
  blockKey,
  blockText,
  type CourseDetail,
  courseService,
} from '@/stores/training/courseService';
import { traineeOf } from '@/stores/training/traineeService';
import { courseRules } from '../rules';
import { ChoiceGroup } from './ChoiceGroup';
import { CourseForm } from './CourseForm';
import { courseParams } from './courseParams';
import { noBlocks } from './texts';

const styles = createStyle({
  danger: { marginHorizontal: 16 },
  content: { height: 200, paddingVertical: 16, textAlignVertical: 'top' },
});

const width = 256;

const noStudents = {
  text: '您还没有学员',
  action: { text: '去添加学员', onPress: () => rootStore.nav.navigate('Student') },
};

const OptionText = ({ text, note }: { text: string; note: string }) => (
  <Box flex>
    <Text size={32} lineHeight={46} color="black">
      {text}
    </Text>
    {note ? (
      <Text size={26} lineHeight={40} color="text2">
        {note}
      </Text>
    ) : null}
  </Box>
);

function useStudents() {
  const request = useRequest(async () => {
    const { data } = await courseService.getStudentOptions(currentScope().venue);
    return { data: (data ?? []).map(traineeOf) };
  });
  const { reload } = request;
  // Reloads when students change: the manager can leave this form to add one.
  useEffect(() => eventBus.on(trainingEvents.students, reload), [reload]);
  return request;
}

interface CourseFormViewProps {
  navigation: Navigator;
  /** Id of the course to edit. If omitted, the form adds a new course. */
  id?: number;
  course?: CourseDetail;
}

export const CourseFormView = observer(({ navigation, id, course }: CourseFormViewProps) => {
  const [store] = useState(() => new CourseForm(id, course));
  const { students, blockbookings } = store.data;
  const leave = useLeaveQuestion(navigation, () => store.isChanged);
  const form = useForm(store, {
    rules: courseRules,
    send: async () => (await store.save()) && leave(),
  });
  const studentRequest = useStudents();
  const blockRequest = useRequest(async () => {
    const { data } = await courseService.getBlockOptions(courseParams());
    return { data: blockChoices(data ?? [], course?.blockbookings ?? []) };
  });
  const remove = async () => (await ignoreFailure(store.remove())) && leave();

  return (
    <FormPage form={form} button="确定">
      <Group>
        <ItemInput
          label="课程名称"
          placeholder="请输入课程名称"
          width={width}
          {...form.field('course_name', 'course_content')}
        />
        <ItemInput
          label="课程内容"
          placeholder="请输入课程简介"
          width={width}
          {...form.field('course_content')}
          multiline
          submitBehavior="newline"
          returnKeyType="default"
          centerV={false}
          style={styles.content}
        />
        <ItemInput
          label="课程时长（课时）"
          placeholder="请输入时长"
          suffix="时长/课时"
          keyboardType="decimal-pad"
          width={width}
          {...form.field('course_hour')}
        />
      </Group>
      <ChoiceGroup
        title="选择包场"
        request={blockRequest}
        empty={noBlocks}
        keyOf={(block) => `${blockKey(block)} ${block.ground_name}`}
        isChosen={(block) => blockbookings.includes(blockKey(block))}
        onPress={(block) => store.chooseBlockbooking(blockKey(block))}
      >
        {(block) => <OptionText text={blockText(block)} note={block.ground_name} />}
      </ChoiceGroup>
      <ChoiceGroup
        title="选择学员"
        request={studentRequest}
        empty={noStudents}
        keyOf={(student) => student.id}
        isChosen={(student) => students.includes(student.id)}
        onPress={(student) => store.chooseStudent(student.id)}
      >
        {({ name, mobile, sex }) => (
          <>
            <SexIcon sex={sex} size={40} />
            <OptionText text={name} note={phoneText(mobile)} />
          </>
        )}
      </ChoiceGroup>
      {id ? (
        <DangerButton style={styles.danger} onPress={remove}>
          删除
        </DangerButton>
      ) : null}
    </FormPage>
  );
});

import { Awaiting } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { useAnswer } from 'kovan-state/useAnswer';
import { filled } from 'kovan-util/apiResult';
import { courseService } from '@/stores/training/courseService';
import { CourseFormView } from './CourseFormView';

/** There is no form before the course has come: a save would overwrite what it doesn't know. */
export default function CoursePage(screen: ScreenProps<'CourseEdit'>) {
  const id = Number(getParam(screen, 'id')) || 0;
  const { data, failure, reload } = useAnswer(
    () => filled(courseService.getCourse({ stadium_id: currentScope().venue, id })),
    [id],
  );
  if (!data) return <Awaiting failure={failure} onRetry={reload} />;
  return <CourseFormView navigation={screen.navigation} id={id} course={data} />;
}

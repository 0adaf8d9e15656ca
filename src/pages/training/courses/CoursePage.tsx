import { LoadingOrError } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { requireData } from 'kovan-util/apiResult';
import { courseService } from '@/stores/training/courseService';
import { CourseFormView } from './CourseFormView';

/**
 * Edits a course. The form only shows once the course has loaded: saving it before that would overwrite the
 * course with empty fields.
 */
export default function CoursePage(screen: ScreenProps<'CourseEdit'>) {
  const id = Number(getParam(screen, 'id')) || 0;
  const { data, failure, reload } = useRequest(
    () => requireData(courseService.getCourse({ stadium_id: currentScope().venue, id })),
    [id],
  );
  if (!data) return <LoadingOrError failure={failure} onRetry={reload} />;
  return <CourseFormView navigation={screen.navigation} id={id} course={data} />;
}

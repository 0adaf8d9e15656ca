import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { headerPart, page } from '@/components/screen/page';
import type { Student } from '@/stores/training/traineeService';
import type { TrainInstitution } from '@/stores/training/trainService';
import type { MemberParams } from './members/GroupMemberForm';
import type { InstitutionRef } from './students/coachId';

const AddStudent = headerPart(() => import('./students/AddButton'));
const key = 'stadium-course';

const addMember = <HeaderAction onPress={() => rootStore.nav.navigate('GroupMemberAdd')}>添加</HeaderAction>;
const addCourse = <HeaderAction onPress={() => rootStore.nav.navigate('CourseAdd')}>新增课程</HeaderAction>;

const trainManageRoutes = {
  StadiumTrainManageIndexPage: page(() => import('./institutions/TrainingPage'), '培训管理', { key }),
  StadiumTrainManageAnnouncePage: page(() => import('./institutions/NoticePage'), '场馆首页招生发布', {
    key,
    label: '培训管理 - 场馆首页招生发布',
  }),
  StadiumTrainManageAddPage: page(() => import('./institutions/InstitutionPage'), '添加培训机构', {
    key,
    label: '体育培训机构工作平台授权',
  }),
  StadiumTrainManageTemplatePickPage: page<{ coach: TrainInstitution }>(
    () => import('./institutions/AuthorisationPage'),
    '体育培训机构工作平台授权',
    // A link can't contain the institution whose posters this page shows, so it opens the list of
    // institutions instead.
    { key, instead: () => 'StadiumTrainManageIndexPage' },
  ),
};

/**
 * `guard` for the pages of students, group members and courses. Everybody may still open them, because they
 * have no `key`, the permission that staff would need.
 */
const guard = true;

const students = { guard, label: '学员 - 列表', header: { right: <AddStudent /> } };

const studentRoutes = {
  Student: page<{ coach?: InstitutionRef }>(() => import('./students/StudentsPage'), '学员管理', students),
  StudentInner: page<{ coach?: InstitutionRef }>(() => import('./students/StudentsPage'), '学员管理', {
    ...students,
    step: true,
  }),
  StudentAdd: page<{ coach?: InstitutionRef }>(() => import('./students/NewStudentPage'), '添加学员', {
    guard,
    label: '学员 - 添加',
    unkept: 'coach',
  }),
  StudentEdit: page<{ data: Student }>(() => import('./students/StudentPage'), '学员档案', {
    guard,
    label: '学员 - 编辑',
    step: true,
  }),
};

const groupMemberRoutes = {
  GroupMemberList: page(() => import('./members/MembersPage'), '成员管理', {
    guard,
    header: { right: addMember },
  }),
  GroupMemberAdd: page<MemberParams>(() => import('./members/MemberPage'), '添加成员', {
    guard,
    label: '成员管理 - 新增',
  }),
  GroupMemberEdit: page<MemberParams>(() => import('./members/MemberPage'), '编辑成员', {
    guard,
    label: '成员管理 - 编辑',
    step: true,
  }),
};

const courseRoutes = {
  BlockBookingList: page(() => import('./courses/BlocksPage'), '包场信息', { guard }),
  CourseList: page(() => import('./courses/CoursesPage'), '课程管理', {
    guard,
    header: { right: addCourse },
  }),
  CourseAdd: page(() => import('./courses/NewCoursePage'), '新增课程', {
    guard,
    label: '课程管理 - 记录详情',
  }),
  CourseEdit: page<{ id: number }>(() => import('./courses/CoursePage'), '编辑课程', {
    guard,
    label: '课程管理 - 编辑',
    needs: 'id',
  }),
};

/** Pages for the institutions that teach at a venue, and for students, group members and courses. */
export const trainingRoutes = {
  ...trainManageRoutes,
  ...studentRoutes,
  ...groupMemberRoutes,
  ...courseRoutes,
};

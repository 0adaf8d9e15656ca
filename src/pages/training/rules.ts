import { filter } from 'kovan-util/phone';
import type { Rule } from 'kovan-util/validate';
import type { CourseFields } from '@/stores/training/courseService';
import type { NewStudent, Trainee } from '@/stores/training/traineeService';
import type { InstitutionFields } from '@/stores/training/trainService';

const maxLength = (max: number) => (text: string) => text.length <= max;

export const institutionRules: Rule<InstitutionFields>[] = [
  { field: 'institution_name', test: 'required', message: '请填写“培训机构名称”' },
  { field: 'institution_name', test: maxLength(10), message: '“培训机构名称”不能大于10个字' },
  { field: 'username', test: 'required', message: '请填写“联系人”' },
  { field: 'username', test: maxLength(6), message: '“联系人”不能大于6个字' },
  { field: 'mobile', test: 'required', message: '请填写“手机号”' },
  { field: 'mobile', test: 'mobile', message: '请确认“手机号”填写是否正确' },
];

export const studentRules: Rule<NewStudent>[] = [
  { field: 'name', test: 'required', message: '请输入姓名' },
  { field: 'name', test: maxLength(6), message: '“姓名”不能大于6个字' },
  { field: 'mobile', test: 'required', message: '请输入手机号' },
  { field: 'mobile', test: 'mobile', message: '手机号格式错误' },
  { field: 'sex', test: Boolean, message: '请选择性别' },
  { field: 'birthday', test: 'required', message: '请选择生日' },
  { field: 'contact', test: 'required', message: '请输入联系人姓名' },
  { field: 'contact', test: maxLength(6), message: '“联系人姓名”不能大于6个字' },
  { field: 'contactMobile', test: 'required', message: '请输入联系人手机号' },
  { field: 'contactMobile', test: 'mobile', message: '联系人手机号格式错误' },
];

export type MemberFields = Pick<Trainee, 'name' | 'mobile'>;

/** Whether the number starts with one of the mobile prefixes that are accepted for group members. */
const isAcceptedMobile = (mobile: string) => /^1([3-578]\d|66|98|99)\d{8}$/.test(filter(mobile));

export const memberRules: Rule<MemberFields>[] = [
  { field: 'name', test: 'required', message: '请填写“成员姓名”' },
  { field: 'mobile', test: 'required', message: '请填写“手机号”' },
  { field: 'mobile', test: isAcceptedMobile, message: '请填写正确的“手机号”' },
];

export const courseRules: Rule<CourseFields>[] = [
  { field: 'course_name', test: 'required', message: '请输入“课程名称”' },
  { field: 'course_content', test: 'required', message: '请输入“课程内容”' },
  { field: 'course_hour', test: 'required', message: '请输入“课程时长”' },
];

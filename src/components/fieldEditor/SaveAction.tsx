import { RightText } from '@/components/screen/headerButtons';

export default () => <RightText>保存</RightText>;

import { RightText } from '@/components/headerButtons';

export default () => <RightText>保存</RightText>;

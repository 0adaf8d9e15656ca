import { RightText } from '../headerButtons';

export default () => <RightText>保存</RightText>;

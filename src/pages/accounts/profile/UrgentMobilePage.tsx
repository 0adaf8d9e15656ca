import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { filter, isMobile, mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { FieldEditor, type TextRules } from '@/components/fieldEditor/FieldEditor';

// Empty input is valid: it deletes the saved number.
const rules: TextRules = [
  { field: 'text', test: (text) => !text || isMobile(text), message: '请确认“手机号”无误' },
  {
    field: 'text',
    test: (text) => !text || filter(text) !== filter(rootStore.user.info.mobile),
    message: '“联系电话”不能与“账号”一致',
  },
];

export default observer(function UrgentMobilePage({ navigation }: ScreenProps) {
  const { info, saveEmergencyMobile } = rootStore.stadiumManager;
  return (
    <FieldEditor
      navigation={navigation}
      placeholder="请输入手机号码"
      keyboardType="phone-pad"
      format={mobileFilter}
      saved={mobileFilter(info.emergency_mobile)}
      rules={rules}
      save={saveEmergencyMobile}
    />
  );
});

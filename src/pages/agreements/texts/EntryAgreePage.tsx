import { settings } from 'kovan-util/settings';
import { FixedText } from './FixedText';

const text = `1. 进场权限由馆长通过Kovan平台自行授予，馆长对每一项授权负责。

2. 添加进场人员前，馆长应核实其身份，并确保所填信息真实、准确。

3. 提交他人的姓名、手机号或照片前，馆长应告知用途并取得本人同意。

4. 馆长应告知进场人员遵守场馆的安全和管理规定，不得转借进场权限。

5. 人员离职或不再需要进场时，馆长应及时取消其权限。

6. 因馆长授权或管理不当造成人身、财产损失的，由馆长依法承担相应责任。

${settings.companyName}
2026年12月26日`;

export default function EntryAgreePage() {
  return <FixedText text={text} />;
}

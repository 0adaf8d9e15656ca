import type { ScreenProps } from 'kovan-state/navigator';
import { usePermissionCatalogue } from './PermissionPicker';
import { StaffFormView } from './StaffFormView';

export default function UsersAddPage({ navigation }: ScreenProps) {
  return <StaffFormView navigation={navigation} catalogue={usePermissionCatalogue()} />;
}

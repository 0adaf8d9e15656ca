import type { ScreenProps } from 'kovan-state/navigator';
import { useCatalogue } from './PermissionPicker';
import { StaffFormView } from './StaffFormView';

export default function UsersAddPage({ navigation }: ScreenProps) {
  return <StaffFormView navigation={navigation} catalogue={useCatalogue()} />;
}

import { SafeView } from 'kovan-component/SafeView';
import { Awaiting } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { useAnswer } from 'kovan-state/useAnswer';
import { Failure } from 'kovan-util/failure';
import { CardPage } from '@/components/form/FormPage';
import { groupsOf, readPermissions } from '@/stores/staff/permissions';
import { staffService } from '@/stores/staff/staffService';
import { PermissionHeading, PermissionTiles } from './PermissionTiles';

/** Both answers or none: tiles without their marks would say that the role may do nothing. */
async function loadRole(id: number) {
  const { data: catalogue } = await staffService.getCatalogue();
  if (!catalogue) return { data: { permissions: [], granted: {} } };
  const { data: role, message } = await staffService.getRole(id);
  if (!role) throw new Failure(message || '该角色不存在');
  return { data: { permissions: groupsOf(catalogue).flat(), granted: readPermissions(role.perms) } };
}

/** What a role may do. Only a link leads here. */
export default function UsersDetailPage(screen: ScreenProps<'UsersDetail'>) {
  const id = Number(getParam(screen, 'id', 0));
  const { data, failure, reload } = useAnswer(() => loadRole(id), [id], { quiet: true });
  if (!data)
    return (
      <SafeView>
        <Awaiting failure={failure} onRetry={reload} text="请稍后" />
      </SafeView>
    );
  return (
    <CardPage>
      <PermissionHeading text="权限" />
      <PermissionTiles {...data} />
    </CardPage>
  );
}

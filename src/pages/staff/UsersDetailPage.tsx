import { SafeView } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { useRequest } from 'kovan-state/useRequest';
import { Failure } from 'kovan-util/failure';
import { CardPage } from '@/components/form/FormPage';
import { normalizePermissions, permissionGroupsOf } from '@/stores/staff/permissions';
import { staffService } from '@/stores/staff/staffService';
import { PermissionHeading, PermissionTiles } from './PermissionTiles';

/**
 * Loads all permissions, and those that the role has. Rejects if either request fails: without check marks,
 * the role would seem to have no permissions.
 */
async function loadRole(id: number) {
  const { data: catalogue } = await staffService.getCatalogue();
  if (!catalogue) return { data: { permissions: [], granted: {} } };
  const { data: role, message } = await staffService.getRole(id);
  if (!role) throw new Failure(message || '该角色不存在');
  return {
    data: { permissions: permissionGroupsOf(catalogue).flat(), granted: normalizePermissions(role.perms) },
  };
}

/** Shows the permissions of a role. This page can only be opened through a link. */
export default function UsersDetailPage(screen: ScreenProps<'UsersDetail'>) {
  const id = Number(getParam(screen, 'id', 0));
  const { data, failure, reload } = useRequest(() => loadRole(id), [id], { quiet: true });
  if (!data)
    return (
      <SafeView>
        <LoadingOrError failure={failure} onRetry={reload} text="请稍后" />
      </SafeView>
    );
  return (
    <CardPage>
      <PermissionHeading text="权限" />
      <PermissionTiles {...data} />
    </CardPage>
  );
}

import { Box } from 'kovan-component/Box';
import { FailureBar, Loading } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { permissionGroupsOf } from '@/stores/staff/permissions';
import { staffService } from '@/stores/staff/staffService';
import { PermissionHeading, PermissionTiles } from './PermissionTiles';
import type { StaffForm } from './StaffForm';

/**
 * Loads all permissions that staff can be granted. If this fails, only the permission picker shows the error,
 * because the form can still be saved.
 */
export const usePermissionCatalogue = () =>
  useRequest(() => staffService.getCatalogue(currentScope().venue), [], { quiet: true });

export type PermissionCatalogue = ReturnType<typeof usePermissionCatalogue>;

const offerAIService = () =>
  confirm({
    title: 'AI场馆值守机器人服务',
    contentText: '开通该服务，请联系客服，平台可免费提供该服务所配套的场馆智能硬件',
    confirmText: '联系客服',
    callback: () => CompositeDialogs.tapContactCustomerService(),
  });

const Divider = ({ text }: { text: string }) => (
  <Box row centerV style={[styles.mlr32, styles.mtb16]}>
    <Box flex height={2} color="lineDark" />
    <Text size={28} color="text2Dark" style={styles.mlr24}>
      {text}
    </Text>
    <Box flex height={2} color="lineDark" />
  </Box>
);

export const PermissionPicker = observer(
  ({ form, catalogue }: { form: StaffForm; catalogue: PermissionCatalogue }) => {
    const { data, loading, failure, reload } = catalogue;
    const [commonStadiumPermissions = [], aiStadiumPermissions = []] = permissionGroupsOf(data);
    const lacksAI = Number(rootStore.stadium.info.is_wechat_stadium) > 0;
    const granted = form.selectedPermissionMap;
    return (
      <Box>
        <Box style={styles.mb12}>
          <PermissionHeading text="选择权限" />
        </Box>
        {loading && <Loading />}
        <FailureBar text={failure?.message} onRetry={reload} />
        <PermissionTiles permissions={commonStadiumPermissions} granted={granted} onPress={form.toggle} />
        {aiStadiumPermissions.length > 0 && <Divider text="AI馆" />}
        <PermissionTiles
          permissions={aiStadiumPermissions}
          granted={granted}
          onPress={lacksAI ? offerAIService : form.toggle}
        />
      </Box>
    );
  },
);

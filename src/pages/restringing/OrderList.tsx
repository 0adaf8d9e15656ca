import { Box, Button } from 'kovan-component/Box';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import type { Navigator } from 'kovan-state/navigator';
import type { RouteWithoutParams } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { type BindOrder, bindEvents, wireBindService } from '@/stores/restringing/wireBindService';
import { BindItemView } from './BindItemView';

const styles = createStyle({
  links: { paddingHorizontal: 16, paddingVertical: 16, gap: 16 },
  link: { height: 104, gap: 16, borderRadius: 16 },
  rows: { gap: 24 },
});

const links: { text: string; icon: GlyphName; to: RouteWithoutParams }[] = [
  { text: '柜门管理', icon: 'door', to: 'CabinetManagePage' },
  { text: '服务设置', icon: 'cog', to: 'BindSettingPage' },
];

interface OrderListProps {
  stage: string;
  isShown: boolean;
  navigation: Navigator;
}

/** The restringing orders of one stage, below buttons for the cabinet and the service settings. */
export const OrderList = observer(({ stage, isShown, navigation }: OrderListProps) => {
  const query = { stadium_id: currentScope().venue, bill_stage: stage };
  const getRef = useReloadOn(bindEvents.orders, 'pull', isShown);
  return (
    <RefreshView<BindOrder>
      flex
      queryKey={query}
      getRef={getRef}
      api={(page) => wireBindService.getBillList({ ...query, page })}
      empty="暂无订单"
      renderHeader={
        <Box row style={styles.links}>
          {links.map(({ text, icon, to }) => (
            <Button
              key={to}
              row
              center
              flex
              color="surfaceDark"
              style={styles.link}
              navigation={navigation}
              to={to}
            >
              <Icons name={icon} size={40} color="brand" />
              <Text size={32} color="white">
                {text}
              </Text>
            </Button>
          ))}
        </Box>
      }
      listStyle={styles.rows}
      renderItem={({ item }) => <BindItemView item={item} navigation={navigation} />}
    />
  );
});

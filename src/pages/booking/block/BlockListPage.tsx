import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { useDebouncedSearch } from '@/components/form/useDebouncedSearch';
import { useRemoteOrderChanges } from '@/components/screen/useReloadOn';
import { type BlockBookingRecord, blockPageSize, blockService } from '@/stores/booking/blockService';
import { BlockBookingItem } from './BlockBookingItem';

export default observer(function BlockListPage({ navigation }: ScreenProps) {
  const [search_key, setSearchKey] = useState('');
  const onSearchChange = useDebouncedSearch(setSearchKey);
  const list = useRef<PagedList>(undefined);
  useRemoteOrderChanges(() => list.current?.pull());
  const keep = (rows: PagedList) => {
    list.current = rows;
    rootStore.stadiumBookingWhole.setListRef(rows);
  };

  const query = { stadium_id: currentScope().venue, search_key };
  return (
    <SafeView>
      <SearchField
        placeholder="搜索客户名称/手机号/备注"
        returnKeyType="done"
        onChange={onSearchChange}
        style={[styles.mlr16, styles.mtb8]}
      />
      <RefreshView<BlockBookingRecord>
        flex
        queryKey={query}
        perpage={blockPageSize}
        api={(page) => blockService.getBlocks({ ...query, page })}
        beforeMap={(data) => data?.data}
        getRef={keep}
        loadingText="加载中..."
        empty={{ text: '暂无包场', hint: search_key ? '换个关键字试试' : '点右上角添加，每周自动留场' }}
        renderItem={({ item }) => <BlockBookingItem block={item} navigation={navigation} />}
      />
    </SafeView>
  );
});

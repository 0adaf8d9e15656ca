import { Box, Button } from 'kovan-component/Box';
import { HtmlContent } from 'kovan-component/html/HtmlContent';
import { CustomItem } from 'kovan-component/item';
import { Card } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { SearchField } from 'kovan-component/SearchField';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FullHeightCard } from '@/components/list/ListCard';
import { type HelpItem, helpPageSize, helpService } from '@/stores/feedback/helpService';

const styles = createStyle({
  robot: { marginTop: 16 },
  search: { marginHorizontal: 16, marginVertical: 16 },
  row: { minHeight: 104, paddingHorizontal: 32, paddingVertical: 16, gap: 16 },
  text: { marginHorizontal: 32, marginBottom: 24, padding: 24 },
  line: { marginHorizontal: 32 },
});

const bold = { fontWeight: 'bold' } as const;

/**
 * Opens the introduction to the platform. The same screen may already be open below this one, as the home
 * screen: `navigate` would go back to it, so this uses `push`.
 */
function openIntroduction() {
  const { nav } = rootStore;
  // Ignores the second tap of a double tap.
  if (nav.isTopRouter('HelpList'))
    nav.push('IntroIndexUnEntryPage', { from: 'HelpCenter', disabledActionLog: true });
}

interface HelpRowProps {
  item: HelpItem;
  isOpen: boolean;
  onPress: () => void;
}

const HelpRow = ({ item, isOpen, onPress }: HelpRowProps) => (
  <Box>
    <Button row centerV aria-expanded={isOpen} style={styles.row} onPress={onPress}>
      <Text size={32} lineHeight={46} color="black" style={{ flex: 1 }}>
        {item.title}
      </Text>
      {Number(item.category_id) === 1 && (
        <Text size={26} color="text2">
          AI馆
        </Text>
      )}
      <Icons name={isOpen ? 'arrow_up' : 'arrow_down'} size={28} color="hint" />
    </Button>
    {isOpen && (
      <Box color="bg" borderRadius={16} style={styles.text}>
        <HtmlContent html={item.content} />
      </Box>
    )}
    <Box height={2} color="underline" style={styles.line} />
  </Box>
);

/** Searchable help articles. Expanded articles stay expanded during a search. */
export default observer(function HelpListPage() {
  const { stadium, web } = rootStore;
  const [keyword, setKeyword] = useState('');
  const [expandedIds, setExpandedIds] = useState<number[]>([]);
  const toggle = (id: number) =>
    setExpandedIds((old) => (old.includes(id) ? old.filter((one) => one !== id) : [...old, id]));
  return (
    <SafeView>
      <Card color="white" style={styles.robot}>
        {!stadium.is_apply_stadium && (
          <CustomItem label="AI机器人“Zuvek”介绍" labelStyle={bold} onPress={web.onRobotMore} />
        )}
        <CustomItem label="平台介绍" labelStyle={bold} onPress={openIntroduction} />
      </Card>
      <SearchField placeholder="搜索关键字" style={styles.search} onChange={setKeyword} />
      <FullHeightCard>
        <RefreshView<HelpItem>
          flex
          queryKey={keyword}
          perpage={helpPageSize}
          api={(page) => helpService.getHelpList({ page, keyword })}
          empty="找不到符合结果"
          renderItem={({ item }) => (
            <HelpRow item={item} isOpen={expandedIds.includes(item.id)} onPress={() => toggle(item.id)} />
          )}
        />
      </FullHeightCard>
    </SafeView>
  );
});

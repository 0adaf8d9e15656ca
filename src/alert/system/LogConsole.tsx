import { useEventOverlay } from 'kovan-component/eventOverlay';
import { Column, Row } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { clipboard } from 'kovan-platform/clipboard';
import { rootStore } from 'kovan-state/rootStore';
import type { TraceEntry } from 'kovan-state/stores/dev';
import { toastSuccess } from 'kovan-state/toast';
import { getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FlatList } from 'react-native';

function Entry({ time, label, value }: TraceEntry) {
  const [open, setOpen] = useState(false);
  const text = JSON.stringify(value, null, 1) ?? '';
  return (
    <Column padding={16} onPress={() => setOpen(!open)} aria-expanded={open}>
      <Text size={24} color="brand">
        {time} {label}
      </Text>
      <Text size={22} color="white80" numberOfLines={open ? undefined : 1}>
        {text}
      </Text>
    </Column>
  );
}

/** Shows the app's recent activity, newest first. Secrets are already masked. */
export default observer(() => {
  const { visible, close } = useEventOverlay('console_log');
  const entries = [...rootStore.dev.entries].reverse();
  const copy = async () => {
    await clipboard.copy(JSON.stringify(entries, null, 1));
    toastSuccess('已复制');
  };
  return (
    <Popup visible={visible} label="日志" onCancel={close}>
      <Column width={750} height={1300} color="black">
        <Row spread height={88} padding={16}>
          <Text size={30} color="white" onPress={copy} accessibilityRole="button">
            复制
          </Text>
          <Text size={30} color="white" onPress={close} accessibilityRole="button">
            关闭
          </Text>
        </Row>
        <FlatList
          data={entries}
          style={{ height: getSize(1200) }}
          keyExtractor={(_, index) => String(entries.length - index)}
          renderItem={({ item }) => <Entry {...item} />}
        />
      </Column>
    </Popup>
  );
});

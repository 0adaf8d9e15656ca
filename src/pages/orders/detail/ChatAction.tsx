import { useRoute } from '@react-navigation/native';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { openEntry } from '@/components/entry';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { type DetailParams, parseDetailParams } from './params';

export const openChat = (id: number) => openEntry({ notOnDemo: true, act: rootStore.chatGather.goChat(id) });

export default function ChatAction() {
  const { id, isPayment } = parseDetailParams(getParams<DetailParams>({ route: useRoute() }));
  return isPayment || !id ? null : <HeaderAction onPress={() => openChat(id)}>球友互动</HeaderAction>;
}

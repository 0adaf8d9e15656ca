import { Avatar } from 'kovan-component/image';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';

export const ManagerAvatar = observer(({ size }: { size: number }) => {
  const path = rootStore.stadium.info.manager_avatar;
  return <Avatar size={size} source={{ uri: rootStore.file.commonUrl(path) }} />;
});

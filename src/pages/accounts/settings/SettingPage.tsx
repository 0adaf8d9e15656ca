import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { useEffect } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { EntryRow } from '@/components/list/EntryRow';

export default function SettingPage() {
  useEffect(() => {
    ignoreFailure(rootStore.setting.fetchBillNoticeEnable());
  }, []);
  return (
    <CardPage>
      <Group>
        <EntryRow label="修改密码" entry={{ to: 'UpdatePassword' }} />
      </Group>
    </CardPage>
  );
}

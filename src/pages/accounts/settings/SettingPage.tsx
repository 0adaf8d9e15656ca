import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { useEffect } from 'react';
import { EntryRow } from '@/components/EntryRow';
import { CardPage, Group } from '@/components/FormPage';

export default function SettingPage() {
  useEffect(() => {
    quietly(rootStore.setting.fetchBillNoticeEnable());
  }, []);
  return (
    <CardPage>
      <Group>
        <EntryRow label="修改密码" entry={{ to: 'UpdatePassword' }} />
      </Group>
    </CardPage>
  );
}

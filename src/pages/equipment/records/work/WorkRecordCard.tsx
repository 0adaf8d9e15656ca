import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { Group } from '@/components/form/FormPage';
import { StoredPicture } from '@/components/upload/StoredPicture';
import { viewPictures } from '@/components/upload/viewPictures';
import { WorkRecordRow } from './WorkRecordRow';
import type { ManageRecord } from './workRecords';

const styles = createStyle({
  body: { paddingHorizontal: 32, paddingVertical: 24, gap: 16 },
});

/** A work record with its full text and pictures. */
export function WorkRecordCard({ record }: { record: ManageRecord }) {
  const paths = (record.picurl ?? '').split(',').filter(Boolean);
  return (
    <Group>
      <WorkRecordRow record={record} />
      <Box style={styles.body}>
        <Text bold size={32} color="black" role="heading">
          工作记录
        </Text>
        <Text size={32} lineHeight={46} color="black">
          {record.description || '无'}
        </Text>
        {paths.map((path, index) => (
          <Box key={path} height={654} color="quietSoft" borderRadius={8} overflow="hidden">
            <StoredPicture
              path={path}
              secret={false}
              label={`图片${index + 1}`}
              onPress={() => viewPictures(paths, index, false)}
            />
          </Box>
        ))}
      </Box>
    </Group>
  );
}

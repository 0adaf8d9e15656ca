import { useIsFocused } from '@react-navigation/native';
import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { RemoveButton } from '@/components/form/RemoveButton';
import { unsavedQuestion, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { AddTile } from '@/components/upload/AddTile';
import { PictureSection } from '@/components/upload/PictureSection';
import { UploadImageField } from '@/components/upload/UploadImageField';
import { viewPictures } from '@/components/upload/viewPictures';
import { InvoiceFiles, nothingChosen } from './InvoiceFiles';
import { useHasRecords } from './selection';

const size = { width: 202, height: 202 };
const tile = { ...size, center: true, color: 'bg', borderRadius: 12 } as const;

const styles = createStyle({
  tiles: { gap: 20 },
  pdf: { paddingHorizontal: 12, paddingTop: 24 },
  remove: { position: 'absolute', top: 0, right: 0 },
});

const leaveQuestion = { ...unsavedQuestion, contentText: '退出后，您所选择的文件将不会保存' };

const PdfTile = ({ name, onRemove }: { name: string; onRemove: () => unknown }) => (
  <Box {...tile} style={styles.pdf}>
    <Text bold size={36} color="black">
      pdf
    </Text>
    <Text center size={24} lineHeight={32} color="text2" numberOfLines={2}>
      {name}
    </Text>
    <RemoveButton
      center
      width={88}
      style={styles.remove}
      accessibilityLabel={`删除${name}`}
      onRemove={onRemove}
    />
  </Box>
);

export default observer(function InvoiceUploadPage(screen: ScreenProps<'InvoiceUploadPage'>) {
  const { settleIds = [], fromPage } = getParams(screen);
  const [invoice] = useState(() => new InvoiceFiles());
  const hasRecords = useHasRecords(settleIds);
  useLeaveQuestion(screen.navigation, () => invoice.paths.length > 0, leaveQuestion);

  const isDone = useIsFocused() && hasRecords && invoice.isSubmitted;
  useEffect(() => {
    if (!isDone) return;
    const { nav, permission } = rootStore;
    // Also closes the page where the records were selected: they have their invoice now.
    nav.goBack('InvoiceIndexPage');
    // Check the permission first. Without it, `navigate` would show a toast that replaces the one about the
    // successful upload.
    if (permission.routeHasPermission('SettledAccount')) nav.navigate('SettledAccount', { fromPage });
  }, [isDone, fromPage]);

  if (!hasRecords) return null;
  const { files, pdf_files, paths } = invoice;
  const submit = () => invoice.submit(settleIds);
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="上传"
          missing={!paths.length && nothingChosen}
          busy={invoice.loading('submit')}
          onMissing={submit}
          onPress={submit}
        />
      }
    >
      <Group>
        <PictureSection title="拍照上传">
          <Box row wrap style={styles.tiles}>
            {files.map((path, index) => (
              <UploadImageField
                key={path}
                {...size}
                path={path}
                label={`发票照片${index + 1}`}
                onChange={() => invoice.remove(path)}
                showImage={() => viewPictures(files, index, true)}
              />
            ))}
            <AddTile label="添加发票照片" width={size.width} onPress={invoice.addPhoto} />
          </Box>
        </PictureSection>
      </Group>
      <Group>
        <PictureSection title="pdf上传">
          <Box row wrap style={styles.tiles}>
            {pdf_files.map(({ path, name }) => (
              <PdfTile key={path} name={name} onRemove={() => invoice.remove(path)} />
            ))}
            <AddTile label="添加pdf文件" width={size.width} onPress={invoice.addPdf} />
          </Box>
        </PictureSection>
      </Group>
    </CardPage>
  );
});

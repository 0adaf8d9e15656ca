import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { settings } from 'kovan-util/settings';
import { copyNumber } from '@/components/copy';
import { Group } from '@/components/form/FormPage';

const { company, taxNumber, bank, account, address, phone, item } = settings.invoicing;

const rows = [
  ['公司名称 : ', company],
  ['纳税人识别号 : ', taxNumber],
  ['开户银行：', bank],
  ['银行账号：', account],
  ['联系地址：', address],
  ['联系电话：', phone],
  ['开票项目：', item],
];

const styles = createStyle({
  row: { minHeight: 88, paddingHorizontal: 32, paddingVertical: 12, gap: 16 },
  copy: { height: 56, paddingHorizontal: 20, borderWidth: 2, borderRadius: 8 },
});

/** The company to which the invoice is made out. Tapping a row copies its value. */
export const InvoicingDetails = () => (
  <Group title="开票信息">
    {rows.map(([label, value], index) => (
      <Button key={label} row centerV style={styles.row} onPress={() => copyNumber(value)}>
        <Text size={28} lineHeight={40} color="text2" style={styles.flex}>
          {label}
          <Text size={28} color="black">
            {value}
          </Text>
        </Text>
        {index === 0 && (
          <Box center bcolor="underline" style={styles.copy}>
            <Text size={26} color="black">
              复制
            </Text>
          </Box>
        )}
      </Button>
    ))}
  </Group>
);

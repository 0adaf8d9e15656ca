import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { askText } from 'kovan-component/dialogInput';
import { PickerRow } from 'kovan-component/PickerRow';
import { SafeView } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { confirm, isChanging } from 'kovan-state/alerts';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { pickerWithCustom } from 'kovan-state/picker/pickers';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import type { StadiumProduct } from '@/stores/restringing/wireBindService';
import { askType } from './askType';
import { readTypes, ServiceSettings, saveSettingsAction } from './ServiceSettings';

const styles = createStyle({
  types: { paddingHorizontal: 32, paddingTop: 16, gap: 16 },
  type: { paddingHorizontal: 24, paddingTop: 20, borderRadius: 12 },
  line: { gap: 24 },
  note: { paddingHorizontal: 32, paddingVertical: 20 },
  text: { paddingHorizontal: 32, paddingTop: 8, minHeight: 120 },
});

const placeholder = '聊一聊您的服务吧，让球友更了解您～';
const days = Array.from({ length: 30 }, (_, at) => String(at + 1));

const Line = ({ label, value }: { label: string; value: string }) => (
  <Box row style={styles.line}>
    <Text size={28} lineHeight={46} color="text2">
      {label}
    </Text>
    <Text size={32} lineHeight={46} color="black" style={styles.flex}>
      {value}
    </Text>
  </Box>
);

interface ServiceItemProps {
  type: StadiumProduct;
  onChange: () => unknown;
  onRemove: () => unknown;
}

const ServiceItem = ({ type, onChange, onRemove }: ServiceItemProps) => (
  <Box color="bg" style={styles.type}>
    <Line label="类型" value={type.name} />
    <Line label="金额" value={`${toYuanWithFen(type.cost)}元`} />
    <Box row right>
      <TextButton color="brandText" accessibilityLabel={`修改${type.name}`} onPress={onChange}>
        修改
      </TextButton>
      <TextButton color="text2" accessibilityLabel={`删除${type.name}`} onPress={onRemove}>
        删除
      </TextButton>
    </Box>
  </Box>
);

const Settings = observer(({ types, navigation }: { types: StadiumProduct[]; navigation: Navigator }) => {
  const [settings] = useState(() => new ServiceSettings(types));
  const leave = useLeaveQuestion(navigation, () => settings.isChanged);
  const edit = (type?: StadiumProduct) => askType((draft) => settings.saveType(draft, type), type);

  async function remove(type: StadiumProduct) {
    if (await confirm({ title: '确认删除该设置?', danger: true }))
      await ignoreFailure(settings.removeType(type));
  }

  async function pickDays() {
    const at = await pickerWithCustom(settings.data.days - 1, days, '所需时间');
    if (at !== undefined) settings.data.days = at + 1;
  }

  async function editDescription() {
    const start = settings.data.description;
    const text = await askText({
      title: '绑线服务说明',
      start,
      placeholder,
      isMultiline: true,
      allowsEmpty: true,
    });
    settings.data.description = text || start;
  }

  const finish = () => ignoreFailure(settings.complete().then(leave));
  return (
    <CardPage bottomBar={<BottomBar text="完成" busy={isChanging(saveSettingsAction)} onPress={finish} />}>
      <Group title="绑线类型设置">
        <Box style={styles.types}>
          {settings.types.map((type) => (
            <ServiceItem
              key={type.id}
              type={type}
              onChange={() => edit(type)}
              onRemove={() => remove(type)}
            />
          ))}
          <TextButton bold size={32} color="brandText" onPress={() => edit()}>
            {settings.types.length ? '+ 继续添加' : '+ 添加绑线类型'}
          </TextButton>
        </Box>
      </Group>
      <Group title="绑线时间设置">
        <PickerRow divide label="所需时间" value={`${settings.data.days}天`} onPress={pickDays} />
        <Text size={26} lineHeight={38} color="text2" style={styles.note}>
          提示：所设置的时间将在球友端显示，为了不影响您的服务质量请尽量在所设置的时间内完成绑线
        </Text>
      </Group>
      <Group title="绑线服务说明">
        <Text
          size={30}
          lineHeight={46}
          color={settings.data.description ? 'black' : 'text2'}
          style={styles.text}
        >
          {settings.data.description || placeholder}
        </Text>
        <Box row right style={styles.plr32}>
          <TextButton color="brandText" accessibilityLabel="修改绑线服务说明" onPress={editDescription}>
            修改
          </TextButton>
        </Box>
      </Group>
    </CardPage>
  );
});

/** Settings of the restringing service: its types with their prices, how long it takes, and a description. */
export default observer(function SettingsPage({ navigation }: ScreenProps) {
  const { data, failure, reload } = useRequest(() => readTypes(currentScope().venue), [], { quiet: true });
  // Show the form only once the saved settings have loaded: saving it before that would overwrite them with
  // the defaults.
  if (data) return <Settings key={currentScope().venue} types={data} navigation={navigation} />;
  return (
    <SafeView>
      <LoadingOrError failure={failure} onRetry={reload} />
    </SafeView>
  );
});

import { BottomBar, type BottomBarProps } from 'kovan-component/BottomBar';
import { Remark } from 'kovan-component/Remark';
import { Empty } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { useIntro } from 'kovan-intro-logic/useIntro';
import { confirm, isChanging } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo, unclearText } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { createRef, useEffect, useState } from 'react';
import type { TextInput } from 'react-native';
import { CardPage } from '@/components/form/FormPage';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { useUnsavedInput } from '@/components/screen/useUnsavedInput';
import type { GroundEntry } from '@/stores/venue/business/types';
import { saveGroundsAction } from './BusinessEditor';
import { confirmGroundReplacement } from './confirmGroundReplacement';
import { EditableGrounds, type SaveGrounds } from './EditableGrounds';
import { GroundRows, namingTour } from './GroundRows';

export interface GroundSettingParams {
  grounds: GroundEntry[];
  onSaveGrounds: SaveGrounds;
}

const SaveBar = ({ errorText, ...button }: Omit<BottomBarProps, 'text'> & { errorText: string }) => (
  <>
    {errorText ? (
      <Remark color="dangerDark" style={[styles.plr32, styles.ptb16]}>
        {errorText}
      </Remark>
    ) : null}
    <BottomBar text="保存" {...button} />
  </>
);

/**
 * Lets the manager rename, move and replace the given courts. The screen that opened this page saves them.
 */
const GroundEditor = observer(
  ({ navigation, grounds, onSaveGrounds }: GroundSettingParams & Pick<ScreenProps, 'navigation'>) => {
    const { nav, stadium } = rootStore;
    const [list] = useState(() => new EditableGrounds(grounds));
    const [errorText, setErrorText] = useState('');
    const [editProps] = useState(() => ({
      faultyInput: createRef<TextInput>(),
      onMove: list.move.bind(list),
      async onRemove(ground: GroundEntry) {
        const number = list.takeNumber();
        if (await confirmGroundReplacement(ground.name, number)) list.replace(ground, number);
      },
    }));
    const [isNaming, setNaming] = useState(false);
    const tour = useIntro({
      group: namingTour,
      // Wait until the tour has closed, which happens right after this call. Only then can the input take the
      // focus.
      onContentPress: () => setTimeout(() => setNaming(true), 50),
    });
    useEffect(() => {
      const start = { key: 'showApplySettingGroundSettingIntro', defaultValue: 'no', callback: tour.start };
      ignoreFailure(stadium.once(start));
    }, [tour]);
    const isSaving = isChanging(saveGroundsAction);
    const goBack = () => void (navigation.isFocused() && nav.pop());

    function check() {
      if (list.fault) toastInfo(list.fault);
      editProps.faultyInput.current?.focus();
      return !list.fault;
    }

    function save() {
      setErrorText('');
      onSaveGrounds(list.plainGrounds, { goBack }, list.hasRemoved).catch((cause) =>
        setErrorText(Failure.from(cause).message),
      );
    }

    async function submit() {
      if (check() && (await confirm({ title: '是否保存“片场编号编辑”？' }))) save();
    }

    function askToSave() {
      // The first press of the back key opens this dialog. A second press must not cancel it, because
      // cancelling discards the edits.
      const confirmOptions = {
        title: '是否保存片场编号编辑？',
        cancelCallback: goBack,
        backWithCancel: false,
      };
      if (!isSaving) confirm(confirmOptions).then((yes) => yes && check() && save());
      return true;
    }
    useUnsavedInput(() => list.isChanged);
    // Also ask if an earlier save got no response: the servers may have stored edits that the manager has
    // undone here since.
    const isChanged = list.isChanged || errorText === unclearText;
    useOnGoBack(navigation, () => (isChanged || isSaving ? askToSave() : goBack()));

    return (
      <CardPage
        onBackPress={askToSave}
        bottomBar={
          <SaveBar
            errorText={errorText}
            missing={list.fault}
            busy={isSaving}
            onMissing={check}
            onPress={submit}
          />
        }
      >
        <Text size={26} lineHeight={40} color="brand" style={styles.plr48}>
          片场命名默认为排序编号（例：1号片场、2号片场…），如果片场有特殊命名（如：vip场、Kovan场…），可直接点击修改
        </Text>
        <GroundRows
          grounds={list.groundList}
          editProps={editProps}
          isNaming={isNaming}
          faultyGround={list.faultyGround}
        />
      </CardPage>
    );
  },
);

/**
 * Page for editing a venue's courts. If it was opened through a link, it shows only a hint, because it then
 * has neither the courts nor the function that saves them.
 */
export default function GroundSettingPage(screen: ScreenProps<'GroundSettingPage'>) {
  const { grounds, onSaveGrounds } = getParams(screen);
  if (grounds && onSaveGrounds)
    return <GroundEditor navigation={screen.navigation} grounds={grounds} onSaveGrounds={onSaveGrounds} />;
  return (
    <CardPage>
      <Empty text="暂无可编辑的片场" hint="请从“营业信息”的“片场编号”进入" />
    </CardPage>
  );
}

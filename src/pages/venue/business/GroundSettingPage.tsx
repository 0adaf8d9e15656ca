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
import { Failure, quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { createRef, useEffect, useState } from 'react';
import type { TextInput } from 'react-native';
import { CardPage } from '@/components/form/FormPage';
import { useOpenEdits } from '@/components/screen/useOpenEdits';
import { useWayBack } from '@/components/screen/useWayBack';
import type { GroundEntry } from '@/stores/venue/business/types';
import { askRemoval } from './askRemoval';
import { savingGrounds } from './BusinessEditor';
import { GroundNumbering, type SaveGrounds } from './GroundNumbering';
import { GroundRows, namingTour } from './GroundRows';

export interface GroundSettingParams {
  grounds: GroundEntry[];
  onSaveGrounds: SaveGrounds;
}

const SaveBar = ({ refusal, ...button }: Omit<BottomBarProps, 'text'> & { refusal: string }) => (
  <>
    {refusal ? (
      <Remark color="dangerDark" style={[styles.plr32, styles.ptb16]}>
        {refusal}
      </Remark>
    ) : null}
    <BottomBar text="保存" {...button} />
  </>
);

/** Renames, moves and replaces the grounds that it is given; whoever opened it saves them. */
const Numbering = observer(
  ({ navigation, grounds, onSaveGrounds }: GroundSettingParams & Pick<ScreenProps, 'navigation'>) => {
    const { nav, stadium } = rootStore;
    const [list] = useState(() => new GroundNumbering(grounds));
    const [refusal, setRefusal] = useState('');
    const [edits] = useState(() => ({
      faultyInput: createRef<TextInput>(),
      onMove: list.move.bind(list),
      async onRemove(ground: GroundEntry) {
        const number = list.takeNumber();
        if (await askRemoval(ground.name, number)) list.replace(ground, number);
      },
    }));
    const [isNaming, setNaming] = useState(false);
    const hint = useIntro({
      group: namingTour,
      // Once the page can be used again.
      onContentPress: () => setTimeout(() => setNaming(true), 50),
    });
    useEffect(() => {
      const start = { key: 'showApplySettingGroundSettingIntro', defaultValue: 'no', callback: hint.start };
      quietly(stadium.once(start));
    }, [hint]);
    const isSaving = isChanging(savingGrounds);
    const goBack = () => void (navigation.isFocused() && nav.pop());

    function check() {
      if (list.fault) toastInfo(list.fault);
      edits.faultyInput.current?.focus();
      return !list.fault;
    }

    function save() {
      setRefusal('');
      onSaveGrounds(list.plain, { goBack }, list.hasRemoved).catch((cause) =>
        setRefusal(Failure.from(cause).message),
      );
    }

    async function submit() {
      if (check() && (await confirm({ title: '是否保存“片场编号编辑”？' }))) save();
    }

    function askToSave() {
      // Cancelling drops the edits, which a second press of the back key must not do.
      const question = { title: '是否保存片场编号编辑？', cancelCallback: goBack, backWithCancel: false };
      if (!isSaving) confirm(question).then((yes) => yes && check() && save());
      return true;
    }
    useOpenEdits(() => list.isChanged);
    // Without an answer the servers may have what was put back here since.
    const isChanged = list.isChanged || refusal === unclearText;
    useWayBack(navigation, () => (isChanged || isSaving ? askToSave() : goBack()));

    return (
      <CardPage
        onBackPress={askToSave}
        bottomBar={
          <SaveBar
            refusal={refusal}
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
        <GroundRows grounds={list.groundList} edits={edits} isNaming={isNaming} faulty={list.faulty} />
      </CardPage>
    );
  },
);

/** A link brings neither grounds nor anybody who would save them. */
export default function GroundSettingPage(screen: ScreenProps<'GroundSettingPage'>) {
  const { grounds, onSaveGrounds } = getParams(screen);
  if (grounds && onSaveGrounds)
    return <Numbering navigation={screen.navigation} grounds={grounds} onSaveGrounds={onSaveGrounds} />;
  return (
    <CardPage>
      <Empty text="暂无可编辑的片场" hint="请从“营业信息”的“片场编号”进入" />
    </CardPage>
  );
}

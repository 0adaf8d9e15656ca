import { Box } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { TextInput } from 'kovan-component/input';
import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { GlyphName } from 'kovan-icon/Icons';
import { Intro } from 'kovan-intro-logic/Intro';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type Ref, useState } from 'react';
import type { TextInput as NativeInput } from 'react-native';
import type { GroundEntry } from '@/stores/venue/business/types';
import { rowKey } from './rowKey';

const styles = createStyle({
  card: { paddingLeft: 32, paddingRight: 8, paddingBottom: 8 },
  row: { minHeight: 112, borderTopWidth: 2 },
  place: { width: 88 },
  name: { paddingHorizontal: 16 },
  control: { width: 88 },
});

interface EditProps {
  onMove: (at: number, by: 1 | -1) => void;
  onRemove: (ground: GroundEntry) => void;
  /** Ref to the name input of the court whose name is missing or already taken. */
  faultyInput: Ref<NativeInput>;
}

interface RowProps {
  ground: GroundEntry;
  at: number;
  isLast: boolean;
  isFaulty: boolean;
  /** Whether to focus the name input. */
  isNaming?: boolean;
  editProps?: EditProps;
}

/** Group id of the tour that highlights the first court's name. */
export const namingTour = 'StadiumInfoApplySettingGroundSetting';

const GroundRow = observer(({ ground, at, isLast, isFaulty, isNaming = false, editProps }: RowProps) => {
  const [initialName] = useState(ground.name);
  const renderButton = (name: GlyphName, label: string, isShown: boolean, onPress: () => void) =>
    isShown ? (
      <IconButton name={name} accessibilityLabel={`${label}${ground.name}`} onPress={onPress} />
    ) : (
      <Box width={88} />
    );
  const name = editProps && (
    <Box row height={88} borderRadius={12} color="bg" bcolor={isFaulty ? 'danger' : 'bg'} style={styles.bw2}>
      <TextInput
        key={String(isNaming)}
        autoFocus={isNaming}
        accessibilityLabel={`片场命名 ${at + 1}`}
        aria-invalid={isFaulty}
        setRef={isFaulty ? editProps.faultyInput : undefined}
        placeholder={initialName}
        defaultValue={ground.name}
        onChange={(text) => Object.assign(ground, { name: text })}
        style={styles.name}
      />
    </Box>
  );
  return (
    <Box row centerV bcolor="underline" style={styles.row}>
      <Text bold size={32} color="black" style={styles.place}>
        {`${at < 9 ? '  ' : ''}${at + 1}.`}
      </Text>
      {editProps ? (
        <>
          {at === 0 ? (
            <Intro
              group={namingTour}
              step={0}
              label={ground.name}
              content="点一下就能给片场起名"
              style={[styles.flex, styles.mr8]}
            >
              {name}
            </Intro>
          ) : (
            <Box flex style={styles.mr8}>
              {name}
            </Box>
          )}
          {renderButton('arrow_up', '上移', at > 0, () => editProps.onMove(at, -1))}
          {renderButton('arrow_down', '下移', !isLast, () => editProps.onMove(at, 1))}
          {renderButton('delete', '删除', true, () => editProps.onRemove(ground))}
        </>
      ) : (
        <Text size={32} color="black" style={[styles.flex, styles.name, styles.ptb16]}>
          {ground.name}
        </Text>
      )}
    </Box>
  );
});

interface GroundRowsProps {
  grounds: GroundEntry[];
  editProps?: EditProps;
  /** The court whose name is missing or already taken. */
  faultyGround?: GroundEntry;
  /** Whether to focus the first court's name input. */
  isNaming?: boolean;
}

/** The list of courts. Read-only without `editProps`. */
export const GroundRows = observer(({ grounds, editProps, faultyGround, isNaming }: GroundRowsProps) => (
  <Card color="white" style={[styles.card, !editProps && styles.pr32]}>
    <Box row centerV height={88}>
      <Text size={28} color="text2" style={styles.place}>
        序号
      </Text>
      <Text size={28} color="text2" style={[styles.flex, styles.name]}>
        片场命名
      </Text>
      {editProps &&
        ['上移', '下移', '删除'].map((heading) => (
          <Text key={heading} center size={28} color="text2" style={styles.control}>
            {heading}
          </Text>
        ))}
    </Box>
    {grounds.map((ground, at) => (
      <GroundRow
        key={rowKey(ground)}
        ground={ground}
        at={at}
        editProps={editProps}
        isFaulty={ground === faultyGround}
        isNaming={isNaming && at === 0}
        isLast={at === grounds.length - 1}
      />
    ))}
  </Card>
));

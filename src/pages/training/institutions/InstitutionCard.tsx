import { OutlineButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { Card } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Navigator } from 'kovan-state/navigator';
import { linkTo } from 'kovan-state/routes';
import { createStyle } from 'kovan-style/style';
import { phoneText } from 'kovan-util/phone';
import type { TrainInstitution } from '@/stores/training/trainService';

const styles = createStyle({
  card: { marginTop: 16, paddingLeft: 32, paddingRight: 8, paddingBottom: 20 },
  words: { gap: 8 },
  foot: { gap: 16, paddingRight: 24 },
  students: { gap: 12 },
});

interface InstitutionCardProps {
  institution: TrainInstitution;
  navigation: Navigator;
  onRemove: () => unknown;
}

export function InstitutionCard({ institution, navigation, onRemove }: InstitutionCardProps) {
  const { institution_name, user_name = '', mobile } = institution;
  return (
    <Card color="white" style={styles.card}>
      <Box row spread centerV>
        <Status kind="next">场馆授权</Status>
        <IconButton name="delete" accessibilityLabel={`删除${institution_name}`} onPress={onRemove} />
      </Box>
      <Box style={styles.words}>
        <Text bold size={36} lineHeight={52} color="black" numberOfLines={2}>
          {institution_name}
        </Text>
        <Text size={28} lineHeight={42} color="text2">
          {`${user_name} ${phoneText(mobile)}`}
        </Text>
      </Box>
      <Box row right style={styles.foot}>
        <OutlineButton
          small
          navigation={navigation}
          {...linkTo('StadiumTrainManageTemplatePickPage', { coach: institution })}
        >
          授权海报
        </OutlineButton>
        <OutlineButton small navigation={navigation} {...linkTo('StudentInner', { coach: institution })}>
          <Box row centerV style={styles.students}>
            <Icons name="school" size={32} color="brandText" />
            <Text bold={500} size={28} color="brandText">
              学员管理
            </Text>
          </Box>
        </OutlineButton>
      </Box>
    </Card>
  );
}

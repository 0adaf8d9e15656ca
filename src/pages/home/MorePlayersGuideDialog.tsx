import { Image } from 'kovan-component/image';
import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { cardTextColor, showExampleCard } from '@/components/robot/DemoStadiumAlert';

const ways = [
  ['1、通过招募球友', '【馆长手动营销->场馆球友->招募球友】'],
  ['2、通过招募会员', '【馆长手动营销->场馆会员->招募会员】'],
  ['3、通过场馆俱乐部招募成员', '【馆长手动营销->场馆俱乐部->招募成员】'],
];

const styles = createStyle({ picture: { marginTop: 36, marginLeft: 48 } });

const Ways = () => (
  <Column width={654} style={styles.mt36}>
    {ways.map(([way, menuPath]) => (
      <Text key={way} size={28} lineHeight={52} color={cardTextColor}>
        {`${way}\n`}
        <Text bold>{`  ${menuPath}`}</Text>
      </Text>
    ))}
    <Image
      aria-hidden
      source={require('@/assets/dialogs/recruit.webp')}
      width={620}
      height={505}
      style={styles.picture}
    />
  </Column>
);

/** A dialog with three ways to gain more players. */
export const MorePlayersGuideDialog = {
  show: ({ callback }: { callback?: () => unknown } = {}) =>
    showExampleCard(
      {
        title: '如何获得更多球友',
        height: 1172,
        confirmText: '知道了',
        onConfirm: callback,
        children: <Ways />,
      },
      { backWithCancel: false },
    ),
};

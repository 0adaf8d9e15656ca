/*
 * Lays out a picture, a heading and a text in a scrolling area, with one button in a bar outside
 * it, so that the button stays in reach however long the text is. It decides nothing itself:
 * callers supply the texts and what the button and the back action do.
 */
import { BottomBar } from 'kovan-component/BottomBar';
import { balanced } from 'kovan-component/DialogCard';
import { SafeView } from 'kovan-component/SafeView';
import { StateLayout } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { type ArtName, Illustration } from 'kovan-icon/Illustration';
import { styles } from 'kovan-style/style';
import { ScrollView } from 'react-native';

interface Props {
  picture: ArtName;
  title: string;
  content: string;
  /**
   * Spread into `BottomBar` as it is, so these names have to match that component's props.
   */
  action: { text: string; onPress: () => unknown };
  /**
   * Passing a handler also turns on `back` of `SafeView`, whatever the handler returns.
   */
  onBackPress?: () => boolean;
}

/** A dark screen with one notice. It scrolls if the notice is long. */
export const NoticePage = ({ picture, title, content, action, onBackPress }: Props) => (
  <SafeView back={Boolean(onBackPress)} onBackPress={onBackPress} bottomBar={<BottomBar {...action} />}>
    <ScrollView tabIndex={0} contentContainerStyle={{ flexGrow: 1 }}>
      <StateLayout picture={<Illustration name={picture} />}>
        <Text bold center role="heading" size={36} lineHeight={52} color="white" style={balanced}>
          {title}
        </Text>
        <Text center size={28} lineHeight={44} color="text2Dark" style={[styles.mt8, balanced]}>
          {content}
        </Text>
      </StateLayout>
    </ScrollView>
  </SafeView>
);

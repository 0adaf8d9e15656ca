import { DialogFooter } from 'kovan-component/dialogFooter';
import { Image } from 'kovan-component/image';
import { Center, Column, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';

/** Tells the manager that the venue was approved, and can be set up and go online. */
export const ApplyApprovedCard = ({ date, callback }: { date: string; callback: () => unknown }) => (
  <Column color="white" centerH>
    <SizedBox height={110} />
    <Image aria-hidden source={require('@/assets/dialogs/approved.webp')} size={130} />
    <SizedBox height={28} />
    <Text bold size={36} color="black">
      入驻审核通过
    </Text>
    <SizedBox height={16} />
    {date ? (
      <Text size={28} color="text2">
        通过时间：{date}
      </Text>
    ) : null}
    <SizedBox height={108} />
    <SizedBox width={654} height={1} color="underline" />
    <Column full padding={32}>
      <SizedBox height={18} />
      <Center>
        <Text bold size={32} color="danger">
          重要提醒
        </Text>
      </Center>
      <SizedBox height={43} />
      <Text size={28} lineHeight={42} color="black">
        1、平台只审核场馆经营资质，审核通过即代表场馆入驻成功
      </Text>
      <SizedBox height={32} />
      <Text size={28} lineHeight={42} color="black">
        2、您现在需要自行设置场馆片场、时段、价格等相关信息，设置完成后点击“一键上线”，场馆即可开始接受球友订场
      </Text>
      <SizedBox height={58} />
    </Column>
    <DialogFooter confirmText="去设置场馆上线" onConfirm={callback} />
  </Column>
);

/*
 * Tries out everything that shows agreements: the web routes in their different looks, the lines
 * with the time of consent, HTML content and the form with a consent box. The first part only
 * opens other screens, with parameters from `looks`. The rest is drawn in place from the sample
 * data below, and only the consent at the end has state.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { BrandButton } from 'kovan-component/button';
import { HtmlContent } from 'kovan-component/html/HtmlContent';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { Navigator } from 'kovan-state/navigator';
import type { RouteName } from 'kovan-state/routes';
import { toast } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { BaseAgree } from '@/components/agreement/BaseAgree';
import { DoubleReadAt, ReadAt } from '@/components/agreement/ReadAt';
import { useConsent } from '@/components/agreement/useConsent';
import {
  StadiumMoneyManagementAgreement,
  StadiumPrivacyAgreement,
  StadiumResidenceAgreement,
} from '@/stores/agreements/venue';

/**
 * The same record feeds the routes and the lines below. Its two times differ, so that it is
 * visible which of them a component shows.
 */
const info = { id: 1, agree_time: '2023-05-06 14:30:00', min_agree_time: '2023-05-07 09:05:00' };
const videos = [{ url: 'http://localhost:8090/common-bucket/videos/sign.mp4', title: '签约视频查看' }];

/**
 * Mixes a heading, inline styles, a phone link, a numbered list, a picture nested in a link and a
 * table, so that one look shows how `HtmlContent` treats each of them. The long list item also
 * tests wrapping.
 */
const html = `<h3>安装须知</h3>
<p>施工时间为<b style="color:#FF8700">2026-03-09</b>，请提前<u>清场</u>。<br>如需改期，请拨打<a href="tel:01055550100">客服专线</a>。</p>
<ol><li>关闭总电源</li><li>移开球网和裁判椅，留出很宽很宽很宽很宽很宽很宽很宽很宽的通道</li></ol>
<p><a href="http://localhost:8090/site/agreements/1.4/kovan_disclaimer.html"><strong><img src="http://localhost:8090/common-bucket/site/plan.jpg"></strong></a></p>
<table><tr><th>设备</th><th>数量</th></tr><tr><td>闸机</td><td>2</td></tr></table>
<script>alert(1)</script>`;

/**
 * Label, then route, then extra parameters, which may be left out as for the last entry. The route
 * and the parameters have to fit together: `WebPage` heeds `bottomBtnText` and `onBack` only on
 * `Web` and `WebEmptyHeader`, so they would add nothing to the `WebWhite` entry.
 */
const looks: Record<string, [route: string, params?: object]> = {
  深色: ['Web', { rightBtnText: '说明', rightBtnCallback: () => toast('说明') }],
  深色带按钮: ['Web', { bottomBtnText: '知道了', bottomBtnCallback: () => toast('知道了') }],
  已读: ['Web', { info }],
  读过两次: ['Web', { info, doubleAgree: true, videos }],
  浅色: ['WebWhite', { info }],
  没有标题栏: ['WebEmptyHeader', { onBack: true }],
  卡片: ['WebTranslucent'],
};

export function Agreements() {
  // The cast goes through `unknown`, so the compiler doesn't check that the two types agree.
  const navigation = useNavigation() as unknown as Navigator;
  const route = useRoute();
  // One consent for both the form and its button: it is spread into `BaseAgree`, and the button
  // reads `consent.agree` when pressed. A second call of the hook for the button would not follow
  // the box.
  const consent = useConsent();
  return (
    <Column>
      <Row wrap>
        {Object.entries(looks).map(([name, [to, params]]) => (
          <Row
            key={name}
            color="bg"
            padding={20}
            style={styles.m8}
            onPress={() => StadiumResidenceAgreement.navigate(navigation, { to: to as RouteName, ...params })}
          >
            <Text size={28}>{name}</Text>
          </Row>
        ))}
      </Row>
      <ReadAt {...StadiumPrivacyAgreement.getParams({ info })} width={702} />
      <ReadAt {...StadiumResidenceAgreement.getParams({ info })} width={702} videos={videos} />
      <ReadAt info={info} custom title="Kovan场馆《AI机器人安装协议》" singleLine />
      <DoubleReadAt info={info} width={702} videos={videos} />
      <HtmlContent html={html} />
      <Column height={1000}>
        <BaseAgree
          navigation={navigation}
          route={route}
          {...consent}
          url={StadiumMoneyManagementAgreement.getUrl(1)}
          title="协议"
          line
        >
          <BrandButton style={styles.mt16} onPress={() => toast(consent.agree ? '已同意' : '您还未同意协议')}>
            确认
          </BrandButton>
        </BaseAgree>
      </Column>
    </Column>
  );
}

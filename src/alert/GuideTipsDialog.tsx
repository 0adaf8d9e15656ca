import { Column, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { AlertBase, AskOptions } from 'kovan-state/AlertBase';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { Fragment, isValidElement, type ReactNode } from 'react';

interface ContentProps {
  title?: string;
  contentList?: ReactNode[];
  contentColor?: string;
  contentFullWidth?: boolean;
}

/** A bold title over a few lines. */
export const Content = ({ title, contentList = [], contentColor, contentFullWidth }: ContentProps) => (
  <Column color="white" centerH style={styles.plr32}>
    <SizedBox height={48} />
    <Text bold center size={36} lineHeight={52} color="black" role="heading">
      {title}
    </Text>
    {contentList.map((line, index) => (
      <Fragment key={index}>
        <SizedBox height={16} />
        <Column full={contentFullWidth}>
          {isValidElement(line) ? (
            line
          ) : (
            <Text size={30} lineHeight={46} color={contentColor ?? 'text2'}>
              {line}
            </Text>
          )}
        </Column>
      </Fragment>
    ))}
    <SizedBox height={40} />
  </Column>
);

export interface TipOptions extends Omit<AskOptions, 'content'> {
  title?: string;
  content?: ReactNode[];
  /** Which dialog store shows it. */
  alert?: AlertBase;
}

const body = ({ title, content, contentColor, contentFullWidth }: TipOptions) => (
  <Content {...{ title, contentColor, contentFullWidth }} contentList={content} />
);

const howTo = (title: string, ...content: string[]) =>
  GuideTipsDialog.alert({ title, content, contentColor: 'black', alert: rootStore.alert });

/** Questions and notices of a title and some lines. Both answer whether they were confirmed. */
export const GuideTipsDialog = {
  alert(options: TipOptions = {}) {
    const {
      alert = rootStore.alertRepeat,
      content: _,
      contentColor: __,
      contentFullWidth: ___,
      ...more
    } = options;
    return alert.tapAlertBase({ ...more, title: body(options) });
  },

  confirm(options: TipOptions = {}) {
    const { alert = rootStore.alert, callback, danger, confirmText = '确定', cancelText = '取消' } = options;
    return alert.tapConfirmBase({ title: body(options), callback, danger, confirmText, cancelText });
  },

  showStadiumClub: () => howTo('场馆俱乐部', '如何进入场馆俱乐部：<智能营业-AI球友营销-场馆俱乐部>'),
  showStadiumVipCard: () =>
    howTo(
      '场馆会员卡',
      '1、如何设置场馆会员卡线上销售：<智能营业-AI球友营销-场馆会员卡-会员卡设置>',
      '2、如何预览会员卡线上销售页面：<安装球友端Kovan运动App搜索你的场馆-进入场馆首页-场馆会员卡>',
    ),
  showTrain: () =>
    howTo(
      '场馆培训招生',
      '1、如何发布线上培训招生：<经营管理-培训管理-发布培训>',
      '2、如何预览线上培训招生页面：<安装球友端Kovan运动App搜索你的场馆-进入场馆首页-场馆培训招生>',
    ),
};

declare global {
  var yConfirm: typeof GuideTipsDialog.confirm;
  var yAlert: typeof GuideTipsDialog.alert;
  var tapConfirmBase: typeof GuideTipsDialog.confirm;
  var tapAlertBase: typeof GuideTipsDialog.alert;
}

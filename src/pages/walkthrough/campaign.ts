import { rootStore } from 'kovan-state/rootStore';

/** Opens the page to import players from the phone book: the first wave of the sale of membership cards. */
export const importPlayers = (setIsImportedPlayer?: () => void) =>
  rootStore.nav.navigate('StadiumInfoSettingUserAddFromContact', {
    title: '导入通讯录球友',
    importPlayerFromGuide: true,
    setIsImportedPlayer,
  });

/** Returns counters for how often the sales link is shared to each target, in the action log's format. */
export const newShareCounts = () => ({ share_weixin: 0, share_timeline: 0 });

/**
 * Lets the manager share a link on WeChat that sells membership cards: the second wave of the sale.
 * `onTarget` is called with the chosen target before the link is sent.
 */
export function shareSaleLink(
  shares = newShareCounts(),
  onTarget?: (target: string) => unknown,
  callback?: () => unknown,
) {
  const before = (name: keyof typeof shares, target: string) => () => {
    shares[name]++;
    onTarget?.(target);
  };
  rootStore.share.onWeChatShare(
    { title: '会员卡销售专项运营链接分享至' },
    {
      onlySessionMini: true,
      beforeWeixinFn: before('share_weixin', '微信好友'),
      beforeTimelineFn: before('share_timeline', '朋友圈'),
      callback,
    },
  );
}

import { rootStore } from 'kovan-state/rootStore';

/** The first wave: players come in from the phone book. */
export const importPlayers = (setIsImportedPlayer?: () => void) =>
  rootStore.nav.navigate('StadiumInfoSettingUserAddFromContact', {
    title: '导入通讯录球友',
    importPlayerFromGuide: true,
    setIsImportedPlayer,
  });

/** How often the link went to each target, as the action log wants it. */
export const noShares = () => ({ share_weixin: 0, share_timeline: 0 });

/** The second wave: the manager shares the link that sells membership cards. `onTarget` runs before it is sent. */
export function shareSaleLink(
  shares = noShares(),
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

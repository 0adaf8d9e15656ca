import type { AlertBase } from './AlertBase';
import type { NoParams, RouteName } from './routes';

/**
 * Declares what the packages use of the app: the stores that they read, and the screens that they open, with
 * their parameters. The packages can't import the app, and this lets them be type-checked without it.
 */
declare module './rootStore' {
  interface Stores {
    alert: AlertBase;
    alertRepeat: AlertBase;
    club: { client: string };
    permission: {
      retry(): void;
      isUndecided(route: RouteName, params?: object): boolean;
      whenDecided(): Promise<void>;
      routeHasPermissionWithToast(route: RouteName, params?: object): boolean;
    };
    stadium: { info: { id?: number } };
    stadiumManager: { info: { user_id?: number }; token: string };
    stadiumSearch: { county_id: number; setCounty(id: number): void };
    user: { info: { id?: number; username?: string; face_photo?: string }; isLogin(): boolean };
  }
}

declare module './routes' {
  interface Screens {
    HomeTab: NoParams;
    InvitePage: NoParams;
    Login: NoParams;
    MyRedPacketPage: { packetModel: object };
    Nickname: NoParams;
    VideoPage: { url: string; videoParams: object };
    VideoRecordPage: {
      onConfirmVideo(path: string, duration: number, loading: { toastClose(): void }): unknown;
    };
    Web: { url: string };
  }
}
